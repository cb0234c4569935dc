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

/**
 * A line with a summary and a button that opens its details in place. The focus goes to the button that replaces the
 * pressed one.
 */
export function opener({ id, title, summary, isOpen, open, close, details }: Opener) {
  const press = (act: () => void, next: string) => () => {
    act();
    document.getElementById(next)?.focus({ preventScroll: true });
  };
  return isOpen
    ? html`<div class="line">
          <h3 class="grow">${title}</h3>
          <button type="button" class="button small morvelle" id="${id}-done" aria-label="${title}: Done" @click=${press(close, id)}>Done</button>
        </div>
        <div class="opened">${details()}</div>`
    : html`<button type="button" id=${id} class="line" aria-expanded="false" @click=${press(open, `${id}-done`)}>
        <span class="grow"><b>${title}</b><span class="link-text">${summary}</span></span>
        <span class="icon icon-next soft"></span>
      </button>`;
}
