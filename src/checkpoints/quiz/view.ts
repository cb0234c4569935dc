import { html, keyed, nothing } from "../../platform/markup";
import { retry, showNext } from "./actions";
import { choose, clearAlert, submit } from "./answering";
import { isWaiting, type Mark, type QuizDialog, type QuizState } from "./state";
import "./quiz.css";

const icons: Record<Mark, string> = { right: "check", wrong: "close", skipped: "next" };

/** A sign for each question: how its answer was, or its number. */
export function quizMarks(
  { marks, shown, count }: Pick<QuizState, "marks" | "shown" | "count">,
  title: string,
) {
  return html`<ol class="quiz-marks" aria-label=${title}>
    ${Array.from({ length: count }, (_, index) => {
      const mark = marks[index];
      const isCurrent = index + 1 === shown && !mark;
      return html`<li class="${mark ?? ""} ${isCurrent ? "current" : ""}" aria-current=${isCurrent ? "step" : "false"}>
        ${
          mark
            ? html`<span class="icon icon-${icons[mark]}"></span><span class="unseen">Question ${index + 1}: ${mark}</span>`
            : html`<span class="unseen">Question </span>${index + 1}`
        }
      </li>`;
    })}
  </ol>`;
}

/** The question on screen, in the dialog of the quiz that runs. Its kind draws into the two empty places. */
export function quizCard(quiz: QuizState, dialog: QuizDialog) {
  if (quiz.dialog !== dialog) return nothing;
  const { question, shown, count, alert, isSettling, mode } = quiz;
  const type = question?.questionTypeName ?? "";
  return html`${keyed(
    shown,
    html`<section
      class="quiz-card ${isSettling ? "settles" : ""}"
      data-mode=${mode}
      tabindex="-1"
      aria-label="Question ${shown} of ${count}"
      ?hidden=${!question}
      @input=${clearAlert}
      @workedout=${submit}
    >
      <div class="question-text" data-stem data-qtype=${type} data-qid=${question?._id ?? ""}></div>
      ${type === "select-all-that-apply" ? html`<p class="soft">Select all that apply</p>` : nothing}
      <ul data-response @click=${choose}></ul>
    </section>`,
  )}
  ${
    alert
      ? html`<div class="message fair" role="alert">
          <span class="icon icon-notice"></span><span>${alert}</span>
        </div>`
      : nothing
  }`;
}

/** The one large button that leads on, always in the same place. */
export function quizControls(quiz: QuizState) {
  const { trouble, mode, question, hasCheckButton, hasNext } = quiz;
  if (trouble) {
    return html`<p class="quiz-trouble" role="alert">${trouble}</p>
      ${button("Retry", retry)}`;
  }
  if (!question || isWaiting(quiz)) {
    return html`<span class="quiz-wait" role="status">
      <span class="loader"></span><span class="unseen">Loading</span>
    </span>`;
  }
  if (hasNext) return button("Next", showNext);
  return mode === "question" && hasCheckButton ? button("Check It", submit) : nothing;
}

const button = (label: string, act: () => void) =>
  html`${keyed(label, html`<button type="button" class="button" @click=${act}>${label}</button>`)}`;
