import { isAnswered } from "../../attempt/questions/next";
import { html, nothing } from "../../platform/markup";
import type { PlayerState } from "../state";
import { guidedPracticeNavigation, turnTo } from "../turning";
import { pagesAround } from "./state";
import "./navigation.css";

/** The arrows of a guided practice, in the header where other runs have their way out. */
export const guidedNavigation = ({ run, navigation }: PlayerState) =>
  run.isGuidedPractice
    ? html`<nav id="guidedPracticeNav" aria-label="Questions">
        ${arrow("prev", "Previous question", navigation.hasPrevious, () => guidedPracticeNavigation(-1))}
        ${arrow("next", "Next question", navigation.hasNext, () => guidedPracticeNavigation(1))}
      </nav>`
    : nothing;

function arrow(name: "prev" | "next", label: string, isShown: boolean, act: () => void) {
  return html`<button
    type="button"
    class="icon-button ${name} ${isShown ? "" : "invisible"}"
    aria-label=${label}
    @click=${act}
  >
    <span class="icon icon-next"></span>
  </button>`;
}

/** A way to each question of the attempt. */
export function pagination({ navigation, question }: PlayerState) {
  const { pages } = navigation;
  if (pages === 0) return nothing;
  const current = question.seqNo ?? 1;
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
