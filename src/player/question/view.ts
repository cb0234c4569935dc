import { isAdaptive } from "../../attempt/course";
import { hideUnless, html, nothing } from "../../platform/markup";
import { whyLost } from "../../runtime/requests/fetch-reply";
import { tryAgain } from "../launch";
import { openContentLink } from "../page/links";
import { paleQuestion } from "../page/opening-page";
import type { PlayerState } from "../state";
import { goOn, submitQuiz } from "../turning";
import { retrySubmit } from "./retry";
import { isOpen, type RunKind, shownControls } from "./state";
import { clearAlert, optionSubmit, showAnswer, submitResponseData } from "./taps";
import "./question.css";

/** The question's kind draws its text and its answers into the two places that are left empty here. */
export function question({ question, errors }: PlayerState) {
  const { mode, questionResponse, seqNo, loadingMessage, alert, isSettling, holdsTaps } = question;
  const type = questionResponse?.questionTypeName ?? "";
  const isFailed = errors.questionError !== "";
  const waits = !isFailed && (mode === "" ? !question.isOffline : isSettling);
  // Once sent, the answer can't change, since the verdict is about what was sent.
  const isFixed = mode === "question" && !isOpen(question);
  return html`<section
    id="questionContainer"
    class="${waits ? "waits" : ""} ${isFailed ? "failed" : ""} ${holdsTaps ? "holds-taps" : ""}"
    data-mode=${mode}
    tabindex="-1"
    aria-label="Question ${seqNo}"
    @click=${openContentLink}
    @input=${clearAlert}
  >
    <div class="question-wait" role="status">
      ${waits ? html`${(mode === "" && paleQuestion()) || html`<span class="loader"></span>`}<span class="unseen">loading question</span>` : nothing}
    </div>
    <div id="dataStemContainer" class="question-content" ?inert=${isFixed}>
      <span id="seqNo" class="seq-cnt">${seqNo === null ? "" : `${seqNo}.`}</span>
      <div class="question-text" data-stem data-qtype=${type} data-qid=${questionResponse?._id ?? ""}></div>
    </div>
    <p id="questionTypeName" class="soft ${hideUnless(type === "select-all-that-apply")}">select all that apply</p>
    <div id="dataResponseContainer" class="question-content" ?inert=${isFixed}>
      <ul data-response @click=${optionSubmit}></ul>
      ${
        alert
          ? html`<div class="alertMessage message fair" role="alert">
              <span class="icon icon-notice icon-notification"></span><span>${alert}</span>
            </div>`
          : nothing
      }
    </div>
    <div id="questionLoading" class=${hideUnless(loadingMessage)} role="status">${loadingMessage}</div>
  </section>`;
}

/** What the learner does with the question: one large button, always in the same place. */
export function questionControls(state: PlayerState) {
  const { question, run, controls, navigation, errors } = state;
  const kind: RunKind = { ...run, ...controls, ...navigation, isAdaptive: isAdaptive() };
  const shown = shownControls(question, kind);
  if (errors.questionError) {
    for (const id of ["submitResponse", "retrySubmit", "tryAgain", "skipQuestion", "nextQuestionSpinner"])
      shown[id] = false;
    // Left out while Next shows, which does the same.
    shown.regainQuestion = errors.regainQuestion !== null && !shown.nextQuestion;
  }
  const button = (id: string, label: string, act: (event: Event) => void, classes = "") => html`<button
    type="button"
    id=${id}
    class="button ${classes} ${hideUnless(shown[id])}"
    ?disabled=${question.isSending || (id === "submitResponse" && controls.isAnswerHeld)}
    @click=${act}
  >
    ${label}
  </button>`;
  return html`<div class="question-controls">
    <p id="message_box" class=${hideUnless(question.isOffline)} role="alert">${question.isOffline ? whyLost() : nothing}</p>
    ${button("showAnswer", "Show correct answer", showAnswer, "morvelle")}
    ${button("skipQuestion", "Skip", goOn, "dusty-grey")}
    ${button("submitResponse", run.testType === "practice" ? "Check It" : "Submit Answer", submitResponseData)}
    ${button("retrySubmit", "Retry", retrySubmit)} ${button("tryAgain", "Try Again", tryAgain)}
    ${button("regainQuestion", "Try again", () => errors.regainQuestion?.())}
    ${button("nextQuestion", "Next", goOn)} ${button("submitQuiz", "Submit Quiz", submitQuiz)}
    <span class="unseen" role="status">${question.isAnsweredThrough ? "Every question is answered" : nothing}</span>
    <span id="nextQuestionSpinner" class="next-wait ${hideUnless(shown.nextQuestionSpinner)}">
      <span class="loader"></span><span class="unseen">loading question</span>
    </span>
  </div>`;
}
