import { bringIntoSight } from "../platform/view/scroll";
import { isFocusLost } from "../platform/windows/catch-focus";

/**
 * Leads the learner to the verdict on their answer. "Check It" and the fields are gone by then, and with them perhaps the
 * focus: it goes to the reason, or else to the mark. "Right" or "Wrong" was said already, so neither says it again.
 */
export function leadToVerdict(question: HTMLElement): void {
  const find = (selector: string) => question.querySelector<HTMLElement>(selector);
  // An answer near the lower edge would lie behind the button.
  bringIntoSight(find(".feedback-bubble") ?? find(".feedback-row") ?? find(".feedback-cont"));
  const place = find(".feedback-bubble, .info-cont, .feedback-cont") ?? find(".whose") ?? question;
  place.tabIndex = -1;
  // A dialog around the question may have caught the focus meanwhile.
  if (isFocusLost() || document.activeElement?.contains(question)) place.focus({ preventScroll: true });
}
