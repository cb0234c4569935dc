import { isShown } from "../../platform/windows/shown";
import { find, listen } from "./elements";

/** Milliseconds, after which the help desk's widget has opened. */
const OPENING = 1000;

/** On a phone, lets the widget end where its tab begins. */
function place(this: HTMLElement): void {
  if (innerWidth >= 768) return;
  setTimeout(() => {
    const [container, body] = [find("#zenbox_container"), find("#zenbox_body")];
    if (!container || !body || !isShown(find("#zenbox_overlay"))) return;
    const top = this.getBoundingClientRect().top + scrollY - body.offsetHeight;
    container.style.top = `${top}px`;
  }, OPENING);
}

export const followHelpWidget = (): void => listen("#zenbox_tab", "click", place);
