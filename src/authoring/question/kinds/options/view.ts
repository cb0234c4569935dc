import { html, live, nothing, repeat } from "../../../../platform/markup";
import { richText } from "../../../rich-text";
import type { BuilderState } from "../../state";
import { change } from "../../store";
import { complaintOf } from "../complaint";
import { LEAST_OPTIONS, MOST_OPTIONS, withNewOption, withOption, withoutOption } from "./changes";
import { feedbackId, optionId } from "./ids";
import type { Option, OptionsState } from "./state";
import "./options.css";

const PLACEHOLDERS = [
  "Add the correct answer to start.",
  "How about a distractor that's a common mistake?",
  "Add one more answer choice.",
];

/** Cards as learners see them, with a mark for what is correct. */
export function optionsView(answers: OptionsState, state: BuilderState) {
  const { options } = answers;
  const complaint = complaintOf(state.complaints, "mcOptionContainer");
  return html`<ul id="mcOptionContainer" class="written-options" aria-invalid="${complaint !== null}">
      ${repeat(
        options,
        ({ id }) => id,
        (option, place) => optionCard(answers, option, place, state),
      )}
    </ul>
    ${
      options.length < MOST_OPTIONS
        ? html`<button
            type="button"
            id="addDistractor"
            class="link-button"
            @click=${() => change({ answers: withNewOption(answers) })}
          >
            Add Distractor
          </button>`
        : nothing
    }`;
}

function optionCard(answers: OptionsState, option: Option, place: number, state: BuilderState) {
  const { variables, hasFeedback } = state.question;
  const letter = String.fromCharCode(97 + place);
  const set = (fields: Partial<Option>) => change({ answers: withOption(answers, option.id, fields) });
  const id = optionId(answers.type, option.id);
  return html`<li class=${option.isCorrect ? "correct" : ""}>
    <span class="order-text">${letter}</span>
    <div class="texts">
      ${richText({
        id,
        label: `Option ${letter}`,
        size: "line",
        html: option.text,
        variables,
        placeholder: PLACEHOLDERS[Math.min(place, 2)]!,
        complaint: complaintOf(state.complaints, id),
        onInput: (text) => set({ text }),
      })}
      ${
        hasFeedback
          ? richText({
              id: feedbackId(answers.type, option.id),
              label: `Feedback for option ${letter}`,
              html: option.feedback,
              variables,
              placeholder: "Enter feedback...",
              onInput: (feedback) => set({ feedback }),
            })
          : nothing
      }
    </div>
    <input
      type=${answers.type === "select-all-that-apply" ? "checkbox" : "radio"}
      name="correct-option"
      aria-label="Option ${letter} is correct"
      title="Correct answer"
      .checked=${live(option.isCorrect)}
      @change=${({ target }: Event) => set({ isCorrect: (target as HTMLInputElement).checked })}
    />
    ${
      answers.options.length > LEAST_OPTIONS
        ? html`<button
            type="button"
            class="icon-button"
            aria-label="Remove option ${letter}"
            title="Remove this option"
            @click=${() => change({ answers: withoutOption(answers, option.id) })}
          >
            <span class="icon icon-cross"></span>
          </button>`
        : nothing
    }
  </li>`;
}
