/*
 * Turns the page's state into markup: a notice where the address names nothing, otherwise the
 * outcome of loading, with the question and its hints once it is there. The element for the
 * discussion is drawn in each of these cases and left empty, since the widget fills it.
 */
import type { QuestionInstance } from "../../../assessment/records";
import { nothingThere, outcome } from "../../../components/outcome";
import { filledBy, html, nothing } from "../../../platform/markup";
import { PLACE } from "./discussion";
import { hintCarousel, openHints } from "./hints";
import { openQuestion } from "./loading";
import { showQuestion } from "./question";
import type { DiscussionPreview } from "./state";
import "./preview.css";

/** A question to be read, and below it what others say about it. */
export const discussionPreview = (state: DiscussionPreview) =>
  html`<div class="discussion-preview">
    ${
      state.question
        ? outcome(state.question, {
            awaited: "loading question",
            repeat: openQuestion,
            show: (question) => withHints(question, state),
          })
        : nothingThere({ icon: "notice", text: "The address of this page names no question." })
    }
    <div id=${PLACE}></div>
  </div>`;

function withHints(question: QuestionInstance, state: DiscussionPreview) {
  const { hints, areHintsOpen } = state;
  // Once opened, the hints take the place of the button. A question without hints gets neither.
  return html`<article class="card" ${filledBy((place) => showQuestion(place, question), question)}></article>
    ${areHintsOpen ? hintCarousel(state) : hints.length > 0 ? hintButton : nothing}`;
}

const hintButton = html`<button type="button" class="button small morvelle" @click=${showHints}>
  <span class="icon icon-hint"></span> Hint
</button>`;

function showHints({ currentTarget }: Event): void {
  // The page is looked up before the hints open, because the button is then replaced and may no
  // longer lead to the page around it.
  const page = (currentTarget as Element).closest(".discussion-preview");
  openHints();
  // The button that had the focus is gone.
  page?.querySelector<HTMLElement>(".hints")?.focus({ preventScroll: true });
}
