import { html } from "../../platform/markup";
import { hideUnless } from "../screen/view";
import type { PlayerState } from "../state";
import "./question.css";

/** The question's kind draws its text and its answers into the two places that are left empty here. */
export function question({ question }: PlayerState) {
  const { mode, questionResponse, questionTypeName, seqNo, loadingMessage, alert } = question;
  return html`<section id="questionContainer" data-mode=${mode} aria-label="Question">
    <div id="questionLoading" class=${hideUnless(loadingMessage)} role="status">${loadingMessage}</div>
    <div id="dataStemContainer" class="question-content">
      <span id="seqNo">${seqNo === null ? "" : `${seqNo}.`}</span>
      <div class="question-text" data-stem data-qtype=${questionTypeName} data-qid=${questionResponse?._id ?? ""}></div>
      <p id="questionTypeName" class=${hideUnless(questionTypeName === "select-all-that-apply")}>select all that apply</p>
    </div>
    <div id="dataResponseContainer" class="question-content">
      <ul data-response></ul>
      <div class="alertMessage ${hideUnless(alert)}" role="alert">${alert}</div>
    </div>
    <div class="answer-controls">
      <button type="button" id="submitResponse" class="button">Check It</button>
      <button type="button" id="retrySubmit" class="button">Retry</button>
      <button type="button" id="tryAgain" class="button morvelle">Try Again</button>
      <button type="button" id="showAnswer" class="button morvelle hide">Show correct answer</button>
      <button type="button" id="skipQuestion" class="button dusty-grey">Skip</button>
      <button type="button" id="nextQuestion" class="button">Next</button>
      <button type="button" id="submitQuiz" class="button">Submit Quiz</button>
      <span id="nextQuestionSpinner" class="loader hide"></span>
    </div>
  </section>`;
}
