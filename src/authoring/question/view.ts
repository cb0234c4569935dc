import { outcome } from "../../components/outcome";
import { switchLine } from "../../components/switch";
import { html, nothing } from "../../platform/markup";
import { richText, toolbar } from "../rich-text";
import { complaintOf } from "./kinds/complaint";
import { kindOf } from "./kinds/registry";
import { openQuestion } from "./opening";
import type { BuilderState } from "./state";
import { change, update } from "./store";
import "./question.css";

export const questionBuilder = (state: BuilderState) =>
  html`<div class="question-builder">
    ${outcome(state.opening, { show: () => form(state), repeat: openQuestion, shape: "cards" })}
  </div>`;

function form(state: BuilderState) {
  const { question, complaints, member } = state;
  const { answers, variables } = question;
  const kind = kindOf(answers);
  return html`${toolbar({ isAdmin: member?.isAdmin === true })}
    <div id="addQuestionContent">
      <section class="card">
        <h2>Question</h2>
        ${kind.cutting?.(answers, state) ?? nothing}
        ${richText({
          id: "questionStem",
          label: "Question",
          size: "tall",
          html: question.stem,
          variables,
          placeholder:
            "Great questions are clear, understandable, and measure the concept the student is supposed to have learned.",
          complaint: complaintOf(complaints, "questionStem"),
          onInput: (stem) => change({ stem }),
          onSelect: (canCut) => update({ canCut }),
        })}
      </section>
      <section class="card">
        <h2>Answers</h2>
        ${
          kind.feedback === "choice"
            ? switchLine({
                id: "switchFeedback",
                label: "Feedback",
                isOn: question.hasFeedback,
                turn: (hasFeedback) => change({ hasFeedback }),
              })
            : nothing
        }
        ${kind.view(answers, state)}
      </section>
      <section class="card">
        <h2>Solution</h2>
        ${richText({
          id: "questionSolution",
          label: "Solution",
          html: question.solution,
          variables,
          placeholder: "Enter solution...",
          onInput: (solution) => change({ solution }),
        })}
      </section>
    </div>`;
}
