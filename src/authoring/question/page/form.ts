/*
 * Lays out the whole form from the builder's state: type, toolbar, question text, answers,
 * solution, hints, difficulty and details. What differs between types comes from the registry's
 * entry for the current answers, which draws them and says whether feedback is a choice. Each
 * input writes its own field back to the store, so the form keeps nothing itself.
 */
import { switchLine } from "../../../components/switch";
import { html, nothing } from "../../../platform/markup";
import { richText, toolbar } from "../../rich-text";
import { chooseObject } from "../geometry/actions";
import { hintList } from "../hints/view";
import { complaintOf } from "../kinds/complaint";
import { kindOf } from "../kinds/registry";
import { hasWrittenFeedback } from "../kinds/remarks";
import { questionDetails } from "../metadata/view";
import type { BuilderState } from "../state";
import { change, update } from "../store";
import { typeChoice } from "./type-choice";

/** The question, from top to bottom as learners meet it, and then what it is for. */
export function form(state: BuilderState) {
  const { question, complaints, member } = state;
  const { answers, variables } = question;
  // Looked up from the answers and not from the address, whose type only holds for a new question.
  const kind = kindOf(answers);
  const isGeometry = answers.type === "geometry-interactive";
  // A function, so that neither the text field nor the kind's cutting controls are made for a
  // geometry question. The field reports through canCut whether its selection can be cut, and the
  // controls above it are given the state that holds this.
  const stem = () =>
    html`<section>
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
    </section>`;
  // A geometry question leaves out toolbar, question text, solution, hints and difficulty; what
  // remains is its own view and the details. Its type can still be seen outside a lesson. The
  // feedback switch appears only where the kind leaves the choice open; where feedback is
  // "always", opening the question or changing its type has already turned it on.
  return html`<div id="addQuestionContent">
    ${isGeometry && state.place.isInLesson ? nothing : typeChoice(state)}
    ${isGeometry ? nothing : toolbar({ isAdmin: member?.isAdmin === true, onGeometry: chooseObject })}
    ${isGeometry ? nothing : stem()}
    <section>
      ${isGeometry ? nothing : html`<h2>Answers</h2>`}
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
      ${
        !question.hasFeedback && hasWrittenFeedback(answers)
          ? html`<p class="field-hint" role="status">The feedback that you wrote isn't saved while this is off.</p>`
          : nothing
      }
      ${kind.view(answers, state)}
    </section>
    ${isGeometry ? nothing : help(state)}
    ${questionDetails(state)}
  </div>`;
}

/**
 * The keys are what the question stores, the values what the author reads; their order is that of
 * the radio buttons.
 */
const LEVELS = { easy: "Easy", medium: "Medium", hard: "Hard" } as const;

/**
 * Object.entries gives the keys as plain strings, which is why the level is cast back before it is
 * stored.
 */
const help = ({ question }: BuilderState) =>
  html`<section>
      <h2>Solution</h2>
      ${richText({
        id: "questionSolution",
        label: "Solution",
        html: question.solution,
        variables: question.variables,
        placeholder: "Enter solution...",
        onInput: (solution) => change({ solution }),
      })}
    </section>
    <section>
      <h2>Hints</h2>
      ${hintList(question)}
    </section>
    <fieldset id="chooseDificultyLevel">
      <legend>Difficulty</legend>
      ${Object.entries(LEVELS).map(
        ([level, name]) =>
          html`<label>
            <input
              type="radio"
              name="questionLevel"
              value=${level}
              .checked=${question.questionLevel === level}
              @change=${() => change({ questionLevel: level as keyof typeof LEVELS })}
            />
            <span>${name}</span>
          </label>`,
      )}
    </fieldset>`;
