import { isAnswered } from "../../attempt/questions";
import { html, nothing } from "../../platform/markup";
import { hideUnless } from "../screen/view";
import type { PlayerState } from "../state";
import { guidedPracticeNavigation, turnTo } from "./actions";
import { pagesAround } from "./state";
import "./navigation.css";

export function guidedNavigation({ run, navigation, question }: PlayerState) {
  const { hasPrevious, hasNext, pages } = navigation;
  return html`<nav id="guidedPracticeNav" class=${hideUnless(run.isGuidedPractice)} aria-label="Questions">
      ${arrow("prev", "Previous question", hasPrevious, () => guidedPracticeNavigation(-1))}
      ${arrow("next", "Next question", hasNext, () => guidedPracticeNavigation(1))}
    </nav>
    ${pages > 0 ? pagination(question.seqNo ?? 1, pages) : nothing}`;
}

function arrow(name: "prev" | "next", label: string, isShown: boolean, act: () => void) {
  return html`<button
    type="button"
    class="icon-button ${name} ${isShown ? "" : "invisible"}"
    aria-label=${label}
    @click=${act}
  >
    <span class="icon icon-${name === "prev" ? "back" : "next"}"></span>
  </button>`;
}

function pagination(current: number, pages: number) {
  const page = (number: number) => html`<button
    type="button"
    class="icon-button ${isAnswered(number) ? "answered" : ""}"
    aria-current=${number === current ? "page" : nothing}
    @click=${() => turnTo(number)}
  >
    ${number}
  </button>`;
  return html`<nav id="pagination" aria-label="All questions">
    ${arrow("prev", "Previous page", true, () => turnTo("previous"))} ${pagesAround(current, pages).map(page)}
    ${arrow("next", "Next page", true, () => turnTo("next"))}
  </nav>`;
}
