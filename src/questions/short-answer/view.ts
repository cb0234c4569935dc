import { authored, html, live, nothing } from "../../platform/markup";
import { missedMark } from "../feedback";
import { bubbleView, feedbackView, markClass, markerView } from "../feedback-view";
import { textOf } from "../fields";
import type { Change } from "../renderer";
import { type ShortAnswer, write } from "./state";
import "./short-answer.css";

export const stem = (state: ShortAnswer) => html`${authored(state.stem)}`;

export function response(state: ShortAnswer, change: Change<ShortAnswer>) {
  const { value, mark, correct } = state;
  return html`
    <li class=${mark ? markClass(mark) : "list-style-none active"}>
      ${mark ? answerView(value) : fieldView(state, change)} ${markerView(mark)}
    </li>
    ${feedbackView(mark)} ${correct ? correctView(correct) : nothing}
  `;
}

const answerView = (text: string) => html`<div class="answer feedback-answer">${text}</div>`;

function correctView({ text, feedback }: NonNullable<ShortAnswer["correct"]>) {
  return html`
    <li class=${markClass(missedMark)}>${answerView(text)} ${markerView(missedMark)}</li>
    ${feedback ? bubbleView(feedback, true) : nothing}
  `;
}

const fieldView = ({ value, isNumber }: ShortAnswer, change: Change<ShortAnswer>) => html`
  <input
    type=${isNumber ? "number" : "text"}
    step="any"
    data-short-answer="true"
    placeholder="Enter the answer"
    aria-label="Enter the answer"
    autocomplete="off"
    autocorrect="off"
    autocapitalize="off"
    spellcheck="false"
    enterkeyhint="go"
    .value=${live(value)}
    @input=${(event: Event) => change((state) => write(state, textOf(event)))}
  />
`;
