import { html } from "../../platform/markup";

interface Opener {
  id: string;
  title: string;
  /** The settings in a few words. */
  summary: string;
  isOpen: boolean;
  open(): void;
  close(): void;
  details(): unknown;
}

/** A line that says how things stand, and opens in place. */
export const opener = ({ id, title, summary, isOpen, open, close, details }: Opener) =>
  isOpen
    ? html`<div class="line">
          <h3 class="grow" tabindex="-1">${title}</h3>
          <button type="button" class="button small morvelle" aria-label="${title}: Done" @click=${close}>Done</button>
        </div>
        <div class="opened">${details()}</div>`
    : html`<button type="button" id=${id} class="line" aria-expanded="false" @click=${open}>
        <span class="grow"><b>${title}</b><span class="link-text">${summary}</span></span>
        <span class="icon icon-next soft"></span>
      </button>`;
