import { html, nothing } from "../../platform/markup";
import { inPlace } from "../../platform/view/in-place";
import "../look/look.css";
import "./subject-tiles.css";

export interface SubjectTile {
  name: string;
  encodedID: string;
  /** The address for opening it in another tab, and for search engines. */
  address?: string;
  open?(): void;
  /** A finger is on it, and will probably open it. */
  prepare?(): void;
}

/** A subject in its own colour, with its picture. Tiles stand in an element of the class `subject-tiles`. */
export function subjectTile({ name, encodedID, address, open, prepare }: SubjectTile) {
  const content = html`<span class="subject-picture"></span><span class="subject-name">${name}</span>`;
  if (address) {
    return html`<a
      class="subject-tile"
      href=${address}
      title="${name} Practice"
      data-subject=${encodedID}
      @pointerdown=${prepare}
      @click=${open ? inPlace(open) : nothing}
      >${content}</a
    >`;
  }
  return html`<button
    type="button"
    class="subject-tile"
    data-subject=${encodedID}
    @pointerdown=${prepare}
    @click=${open}
  >
    ${content}
  </button>`;
}
