import { html, nothing } from "../../platform/markup";
import { pictureAddress } from "../../platform/markup/service-actions";
import { bringIntoSight } from "../../platform/view/scroll";
import "./topic-rows.css";

export interface TopicRow {
  name: string;
  /** Address of its picture. */
  picture?: string;
  isOpen: boolean;
  open(): void;
  /** A finger is on it, and will probably open it. */
  prepare?(): void;
}

export function topicRow({ name, picture, isOpen, open, prepare }: TopicRow) {
  const openInSight = ({ currentTarget }: Event) => {
    const row = (currentTarget as Element).parentElement!;
    open();
    // Where concepts stand beside the topics, they begin at the first one, which may be far above this.
    bringIntoSight(row.parentElement?.firstElementChild);
  };
  return html`<div
    class="row collapse pointer select-track-collection-wrapper js-node-wrapper no-hover main-element ${isOpen ? "js-selected" : ""}"
  >
    <button type="button" class="track-name-wrapper table-row" aria-current=${isOpen} @pointerdown=${prepare} @click=${openInSight}>
      <span class="img-holder track-image table-cell">
        ${pictureAddress(picture) ? html`<img src=${picture} alt="" @error=${hide} />` : nothing}
        <span class="icon icon-subjects"></span>
      </span>
      <span class="track-name js-node-name table-cell" dir="auto">${name}</span>
      <span class="table-cell track-icon"><span class="icon icon-next icon-arrow3_right"></span></span>
    </button>
  </div>`;
}

/** A picture that doesn't load makes way for the icon. */
const hide = ({ currentTarget }: Event) => (currentTarget as Element).classList.add("hide");
