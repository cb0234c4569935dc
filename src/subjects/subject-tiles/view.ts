import { html } from "../../platform/markup";
import "../look/look.css";
import "./subject-tiles.css";

export interface SubjectTile {
  name: string;
  encodedID: string;
  open?(): void;
  /** A finger is on it, and will probably open it. */
  prepare?(): void;
}

/** A subject in its own colour, with its picture. Tiles stand in an element of the class `subject-tiles`. */
export function subjectTile({ name, encodedID, open, prepare }: SubjectTile) {
  return html`<button
    type="button"
    class="subject-tile"
    data-subject=${encodedID}
    @pointerdown=${prepare}
    @click=${open}
  >
    <span class="subject-picture"></span><span class="subject-name">${name}</span>
  </button>`;
}
