/*
 * Draws the diagnostic's two dialogs: the loader that covers the wait after a pause, and the quiz,
 * which gives way to a closing screen once diagnostic.isOver is set. Nothing is decided here; the
 * buttons call the diagnostic's actions or showRecommendations, and the changed state brings the
 * next picture.
 */
import { dialog } from "../../components/dialog";
import { html, nothing } from "../../platform/markup";
import { friend, friendSays } from "../friend";
import { quizCard, quizControls, quizMarks } from "../quiz/view";
import { showRecommendations } from "../recommended/actions";
import type { CheckpointsState } from "../state";
import { deny, sendFriendAway, skip } from "./actions";

/** Shown while the quiz or the recommendations load. */
export const diagnosticLoader = ({ open, quiz }: CheckpointsState) =>
  dialog(
    "diagnosticLoader",
    open,
    open === "diagnosticLoader"
      ? html`<h2 class="unseen">Your practice takes a break</h2>
      ${friend()}
      ${quiz.trouble ? nothing : html`<p role="status">Loading...</p>`}
      <div class="quiz-controls">${quizControls(quiz)}</div>
      <button type="button" class="link-button ${quiz.trouble ? "" : "late"}" data-way-back @click=${skip}>
        Return to Practice
      </button>`
      : nothing,
    { classes: "checkpoint waiting" },
  );

export function diagnosticDialog(state: CheckpointsState) {
  const { open, quiz, diagnostic } = state;
  // The content is drawn if the dialog is open or if the quiz names it as its own. It is dropped
  // only when neither holds.
  return dialog(
    "dtAttemptModal",
    open,
    open !== "dtAttemptModal" && quiz.dialog !== "dtAttemptModal"
      ? nothing
      : diagnostic.isOver
        ? ending(state)
        : questions(state),
    { size: "medium", classes: "checkpoint in-questions" },
  );
}

function questions({ quiz, diagnostic }: CheckpointsState) {
  const { isAlone, isEnforced } = diagnostic;
  // Also true for 0 marks of 0 questions, so the refusal below stays hidden then too, unless there
  // is trouble.
  const isAnswered = quiz.marks.length === quiz.count;
  // The introduction and the friend's tip go with the first mark. The refusal is missing when the
  // service enforces the quiz or all questions are answered, but any trouble brings it back, since
  // the learner would otherwise be stuck with a quiz that can't go on.
  return html`<header class="checkpoint-head">
      <h2>Need more help?</h2>
      ${
        quiz.marks.length > 0
          ? nothing
          : html`<p class="soft">By answering a few questions, we can help you find the root cause.</p>`
      }
      ${quizMarks(quiz, "Your answers")}
    </header>
    ${
      isAlone || quiz.marks.length > 0
        ? nothing
        : friendSays("Let's find out what we can help you review!", { sendAway: sendFriendAway })
    }
    ${quizCard(quiz, "dtAttemptModal")}
    <footer class="checkpoint-foot">
      <div class="quiz-controls">${quizControls(quiz)}</div>
      ${(isEnforced || isAnswered) && !quiz.trouble ? nothing : denial(diagnostic.isDenying)}
    </footer>`;
}

const SURE = "Are you sure about that?";

/**
 * Both taps land on deny(): the first sets isDenying, which changes the icon and the text, and the
 * second skips the quiz. The hidden status repeats the question for screen readers.
 */
const denial = (isDenying: boolean) =>
  html`<button type="button" class="link-button deny" data-way-back @click=${deny}>
    <span class="icon icon-${isDenying ? "unlock" : "lock"}"></span>
    ${isDenying ? SURE : "I don't want any help"}
  </button>
  <span class="unseen" role="status">${isDenying ? SURE : nothing}</span>`;

/**
 * While the recommendations are opening, the button is disabled against a second tap. The line
 * below it is always there and only turns invisible.
 */
function ending({ quiz, recommended }: CheckpointsState) {
  const { isOpening } = recommended;
  return html`<div class="checkpoint-end">
    ${quizMarks(quiz, "Your answers")} ${friend("dancing")}
    <h2>Complete!</h2>
    <p>Based on your answers, we found some resources that may help you do better in this concept.</p>
    <button type="button" class="button wide" ?disabled=${isOpening} @click=${showRecommendations}>
      View Recommendations
    </button>
    <p class="soft ${isOpening ? "" : "invisible"}" role="status">
      ${isOpening ? html`loading recommendations... <span class="loader"></span>` : nothing}
    </p>
  </div>`;
}
