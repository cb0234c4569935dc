import { events } from "../events";
import { player, update } from "../store";

export const isAnswerField = (target: EventTarget | null): target is HTMLElement =>
  target instanceof HTMLElement && target.matches("[data-short-answer]");

export const takesText = (target: EventTarget | null): boolean =>
  target instanceof Element && target.matches("input:not([type=radio], [type=checkbox]), textarea");

/** Milliseconds that a phone's keyboard takes to slide away. */
const KEYBOARD = 500;

/** Hides the phone's footer while the keyboard is open, so that there is room for the question. */
export function hideFooterWhileTyping(page: HTMLElement): void {
  let back: ReturnType<typeof setTimeout> | undefined;
  const show = () => {
    if (player().controls.isFooterAway) update({ controls: { isFooterAway: false } });
  };
  // Not every browser tells that a field which had the focus is gone.
  events.on("submitResponse", show);
  events.on("renderQuestion", show);
  page.addEventListener("focusin", ({ target }) => {
    if (!takesText(target)) return;
    clearTimeout(back);
    update({ controls: { isFooterAway: true } });
  });
  page.addEventListener("focusout", ({ target, relatedTarget }) => {
    if (!takesText(target) || takesText(relatedTarget)) return;
    clearTimeout(back);
    back = setTimeout(show, KEYBOARD);
  });
}
