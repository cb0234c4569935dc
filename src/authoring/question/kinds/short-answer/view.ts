import { html } from "../../../../platform/markup";
import { focusEditor, richText } from "../../../rich-text";
import type { BuilderState } from "../../state";
import { change } from "../../store";
import { MOST_ALTERNATES } from "../blanks/changes";
import { complaintOf } from "../complaint";
import { refusalAt, refuse } from "../refusal";
import { remarksView } from "../remarks";
import { removeButton } from "../remove-button";
import { ANSWER_ID, alternateId } from "./checks";
import type { ShortAnswerState } from "./state";
import { answerHtml, answerText } from "./text";
import "../answer-rows.css";

const AREA = "short-answerFormat";

export function shortAnswerView(answer: ShortAnswerState, state: BuilderState) {
  const { text, alternates } = answer;
  const set = (fields: Partial<ShortAnswerState>) => change({ answers: { ...answer, ...fields } });
  const words = (id: string, label: string, text: string, write: (text: string) => void) =>
    richText({
      id,
      label,
      size: "line",
      isTyped: true,
      html: answerHtml(text),
      variables: state.question.variables,
      placeholder: "Enter correct answer...",
      complaint: complaintOf(state.complaints, id),
      onInput: (html) => write(answerText(html)),
    });
  const add = () => {
    if (alternates.length >= MOST_ALTERNATES) {
      refuse(AREA, "You can add up to 6 alternate answers.");
      return;
    }
    set({ alternates: [...alternates, ""] });
    focusEditor(alternateId(alternates.length));
  };
  return html`<div id=${AREA} class="answer-rows">
    <div class="response-li short-answer-row">
      ${words(ANSWER_ID, "Correct answer", text, (text) => set({ text }))}
      ${alternates.map(
        (alternate, place) => html`<div class="alternate">
          <div>
            ${words(alternateId(place), `Alternate answer ${place + 1}`, alternate, (text) =>
              set({ alternates: alternates.map((one, at) => (at === place ? text : one)) }),
            )}
          </div>
          ${removeButton(`Remove alternate answer ${place + 1}`, "Remove this option", () =>
            set({ alternates: alternates.filter((_, at) => at !== place) }),
          )}
        </div>`,
      )}
      <button type="button" id="addShortAnswer" class="link-button" @click=${add}>
        Add an alternate correct answer
      </button>
      ${refusalAt(AREA, state)}
      ${remarksView({ area: "shortAnswer", number: 1, name: "the answer", remarks: answer, set }, state)}
    </div>
  </div>`;
}
