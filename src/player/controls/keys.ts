import { submitResponseData } from "../question/taps";
import { player } from "../store";
import { turnsByKey } from "./rules";
import { turn } from "./turn";
import { isAnswerField, takesText } from "./typing";

const PAGES = { ArrowLeft: "previous", ArrowRight: "next" } as const;

/** Enter in an answer's field sends it; the arrows turn the questions of a quiz. */
export function takeKey(event: KeyboardEvent): void {
  const { key, target } = event;
  if (event.defaultPrevented || event.ctrlKey || event.altKey || event.metaKey) return;
  if (key === "Enter" && isAnswerField(target)) {
    event.preventDefault();
    // Another flow lies over the question.
    if (!document.body.classList.contains("modal-open")) submitResponseData();
  } else if ((key === "ArrowLeft" || key === "ArrowRight") && !takesText(target) && !event.repeat) {
    if (turnsByKey(player())) turn(PAGES[key]);
  }
}
