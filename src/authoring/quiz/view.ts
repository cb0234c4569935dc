/*
 * Draws the quiz builder from one state object. While a quiz is opening, or after that has failed,
 * it shows a loading page; otherwise the preview, the list of questions or the form. The templates
 * read the state and leave changes to the actions they are wired to: openQuiz repeats a failed
 * opening, previewQuiz and create answer the form's buttons.
 */
import { outcome } from "../../components/outcome";
import { authored, html, nothing } from "../../platform/markup";
import { create } from "./actions";
import { questionList } from "./by-hand/view";
import { dialogs } from "./dialogs";
import { feedbackArea } from "./feedback-view";
import { openQuiz } from "./loading";
import { previewQuiz } from "./preview/actions";
import { quizPreview } from "./preview/view";
import { isBusy } from "./saving/actions";
import { totalOf } from "./sets/state";
import { questionSets } from "./sets/view";
import { quizProperties } from "./settings/view";
import type { BuilderState } from "./state";
import "./quiz.css";

/**
 * The test for "waiting" has to come first: opening is then a string, and the operator "in" throws
 * on strings. A view other than "preview" or "questions" falls through to the form. The dialogs
 * stand outside this choice, so they are drawn whichever page is shown.
 */
export const quizBuilder = (state: BuilderState) =>
  html`<div class="quiz-builder">
    ${
      state.opening === "waiting" || "failure" in state.opening
        ? html`<div id="loadingPage">
            <h1 id="loadingText" class=${state.opening === "waiting" ? "unseen" : "text-center"}>
              ${state.opening === "waiting" ? "loading" : "Test not available"}
            </h1>
            ${outcome(state.opening, { show: () => nothing, repeat: openQuiz, shape: "cards", trouble: "Test not available", say: authored })}
          </div>`
        : state.view === "preview"
          ? quizPreview(state)
          : state.view === "questions"
            ? questionList(state)
            : form(state)
    }
    ${dialogs(state)}
  </div>`;

function form(state: BuilderState) {
  const { feedback, quiz, saving, sets, settings } = state;
  // A total of 5 without a title isn't ready, nor is a titled quiz with a total of 0. This stops
  // the Preview click, whereas the create button only turns grey and still runs its action.
  const isReady = totalOf(sets) > 0 && settings.title !== "";
  const isBlocked = isBusy(state);
  return html`<div id="testContent" ?inert=${saving.isHeld} aria-busy="${saving.isHeld}">
    <h1 class="unseen">Create Your Own Quiz</h1>
    ${feedbackArea(feedback)}
    ${quizProperties(state)}
    <div>
      ${questionSets(state)}
      ${feedback.warning ? html`<div id="warningSection" class="message fair">${authored(feedback.warning)}</div>` : nothing}
      <div class="actions">
        <p class="quiz-loading-message" role="status">
          ${saving.text ? html`${saving.text} <span class="loader"></span>` : nothing}
        </p>
        ${
          quiz.testId
            ? html`<button
                type="button"
                id="takeTestOption"
                class="button morvelle ${isReady && !isBlocked ? "" : "disabled"}"
                aria-disabled="${!isReady || isBlocked}"
                @click=${() => isReady && previewQuiz()}
              >
                Preview
              </button>`
            : nothing
        }
        <button
          type="button"
          id="createTest"
          class="button disable-on-create-test ${isReady && !isBlocked ? "" : "grey"} ${isBlocked ? "disabled" : ""}"
          aria-disabled="${isBlocked}"
          @click=${create}
        >
          ${quiz.testId ? "Update" : "Create"}
        </button>
      </div>
    </div>
  </div>`;
}
