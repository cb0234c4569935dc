import "./questions.css";
import { authored, html, nothing } from "../platform/markup";
import type { Mark, Score } from "./feedback";

/** Says at an answer whether it is right and whose it is. */
export function markerView(mark: Mark | undefined) {
  if (!mark) return nothing;
  const { right, whose } = mark;
  return html`<span class="answer-marker">
    <i class="icon ${right ? "icon-checkmark" : "icon-close"}" aria-hidden="true"></i>
    <span class="unseen">${right ? "Right:" : "Wrong:"}</span>
    <span class="whose">${whose === "own" ? "Your answer" : "Correct answer"}</span>
  </span>`;
}

/** The classes of a marked answer. */
export const markClass = (mark: Mark | undefined) =>
  mark ? `feedback-row ${mark.right ? "correct-block" : "wrong-block"} ${mark.whose}` : "";

export function bubbleView(text: string, right: boolean) {
  return html`<li class="feedback-bubble active">
    <i class="icon ${right ? "icon-validated color-green" : "icon-close color-red"}" aria-hidden="true"></i>
    <div class="correct-answer-row default">${authored(text)}</div>
  </li>`;
}

/** The author's words on a marked answer, right below it. */
export const feedbackView = (mark: Mark | undefined) =>
  mark?.feedback ? bubbleView(mark.feedback, mark.right) : nothing;

export function scoreView(score: Score | null | undefined) {
  if (!score) return nothing;
  return html`<li id="infoContainer" class="info-cont">
    <i class="icon icon-notification" aria-hidden="true"></i>
    <span class="fdbk-msg">you got <b>${score.right} out of ${score.of} </b> correct</span>
  </li>`;
}

/** What the author says about the answer as a whole. */
export function feedbackBlock(content: unknown) {
  return html`<li id="feedbackContainer" class="feedback-cont">
    <div class="feedback-sep">FEEDBACK</div>
    <ul class="feedback-list">
      ${content}
    </ul>
  </li>`;
}
