import { html } from "../../../../platform/markup";
import { cutAnswer, focusEditor, hasContent, wordsSelectedIn } from "../../../rich-text";
import type { BuilderState } from "../../state";
import { refusalAt, refuse } from "../refusal";
import { type CutType, objectionTo, STEM } from "./judge";
import "./cutting.css";

const BECOMES = {
  "fill-in-the-blanks": "a fill in the blank field",
  "highlight-the-words": "a highlightable item",
  "drag-and-drop": "a draggable item",
};

interface Cutting {
  type: CutType;
  /** The number for the next answer. */
  number: number;
  /** Why there can be no more answers. */
  limit?: string | null;
  added?(): void;
}

/** Makes the selected words of the stem an answer. */
export function cuttingView({ type, number, limit, added }: Cutting, state: BuilderState) {
  const cut = ({ detail: taps }: MouseEvent) => {
    // On a double click, the first click has cut the answer, and nothing is selected any more.
    if (taps > 1) return;
    const objection = objectionTo(wordsSelectedIn(STEM), type) ?? limit;
    if (objection) refuse(STEM, objection);
    else if (cutAnswer(STEM, number)) added?.();
    focusEditor(STEM);
  };
  const label = type === "drag-and-drop" ? "+ Add answer" : "+ Add Answer";
  return html`<div class="answer-cutting">
    <p>
      Highlight word(s) and click the <span class="add-answer-label">${label}</span> button below to create
      ${BECOMES[type]}.
    </p>
    <button
      type="button"
      id="addAnswer"
      class="button small ${state.canCut ? "" : "dusty-grey"}"
      ?disabled=${!hasContent(state.question.stem)}
      @pointerdown=${keepSelection}
      @mousedown=${keepSelection}
      @click=${cut}
    >
      + Add Answer
    </button>
    ${refusalAt(STEM, state)}
  </div>`;
}

const keepSelection = (event: Event) => event.preventDefault();
