/*
 * Draws one editable row for each answer found in the stem and sends each edit to the place that
 * owns it. The words stand in the stem, so their editor writes through `rewriteAnswer`, while
 * alternates and remarks stand in `answers` and go through `withBlank` and `change`. The answer's
 * number ties the two together and keys the rows; the position only supplies the wording of
 * labels.
 */
import { field } from "../../../../components/field";
import { html, nothing } from "../../../../platform/markup";
import { repeat } from "../../../../platform/repeat";
import {
  type AnswerPlace,
  answerPlaces,
  hasContent,
  removeAnswer,
  rewriteAnswer,
  richText,
  unwrapAnswer,
} from "../../../rich-text";
import type { BuilderState } from "../../state";
import { change, state } from "../../store";
import { complaintOf } from "../complaint";
import { STEM } from "../cutting/judge";
import { remarksView } from "../remarks";
import { removeButton } from "../remove-button";
import { blankOf, MOST_ALTERNATES, withBlank } from "./changes";
import { alternateId, wordsId } from "./checks";
import type { Blank, BlanksState } from "./state";
import "../answer-rows.css";

/** A row for each answer, in the order in which learners meet them. */
export function blanksView(answers: BlanksState, state: BuilderState) {
  // The stem decides which rows there are, not `answers.blanks`: a blank whose words are gone from
  // the stem stays in the state but gets no row.
  const places = answerPlaces(state.question.stem);
  return html`<ol id="short-answerFormat" class="answer-rows">
    ${repeat(
      places,
      ({ number }) => number,
      (place, index) => row(answers, place, index + 1, state),
    )}
    ${
      places.length === 0
        ? html`<li class="response-li fib-row">
            <p class="placeholder">
              ${
                answers.type === "highlight-the-words"
                  ? "Highlight question text to add an answer."
                  : "Select question text to add fill in the blank answer..."
              }
            </p>
          </li>`
        : nothing
    }
  </ol>`;
}

/**
 * `number` identifies the answer and `index` is its position from 1, used for labels alone. If the
 * stem holds answer 3 before answer 1, the first row says "Answer 1" but edits number 3.
 */
function row(answers: BlanksState, { number, html: words }: AnswerPlace, index: number, state: BuilderState) {
  const blank = blankOf(answers, number);
  // Each call starts from the `answers` this row was drawn with, so fields that change together
  // belong in one call.
  const set = (fields: Partial<Blank>) => change({ answers: withBlank(answers, number, fields) });
  // Serves both as the editor's id and as the key for `complaintOf`, so a complaint shows here
  // only if it was made with the same `wordsId`.
  const id = wordsId(number);
  return html`<li class="response-li fib-row rendered">
    <div class="answer">
      <div>
        ${richText({
          id,
          label: `Answer ${index}`,
          size: "line",
          isTyped: answers.type === "fill-in-the-blanks",
          html: words,
          variables: state.question.variables,
          complaint: complaintOf(state.complaints, id),
          onInput: (words) => rewriteAnswer(STEM, number, words),
          onLeave: () => removeIfEmpty(number),
        })}
      </div>
      ${removeButton(`Remove answer ${index}`, "Remove this answer", () => unwrapAnswer(STEM, number))}
    </div>
    ${answers.type === "fill-in-the-blanks" ? alternatesOf(blank, index, set) : nothing}
    ${remarksView({ area: "shortAnswer", number, name: `answer ${index}`, remarks: blank, set }, state)}
  </li>`;
}

/** Runs only when the field is left: an author who rewrites an answer may empty it first. */
function removeIfEmpty(number: number): void {
  // Looks the answer up in the current state, because the words may have changed since the row was
  // drawn. If its place is already gone when the field is left, there is nothing to remove.
  const place = answerPlaces(state().question.stem).find((one) => one.number === number);
  if (place && !hasContent(place.html)) removeAnswer(STEM, number);
}

/**
 * Alternates have no identity but their place in the list, and every edit hands `set` a whole new
 * array.
 */
function alternatesOf({ alternates, number }: Blank, index: number, set: (fields: Partial<Blank>) => void) {
  const add = () => {
    // The new alternate starts as an empty string; one that is left empty is dropped by
    // `blanksRecord`.
    set({ alternates: [...alternates, ""] });
    // `alternates` is still the old array here, so its length is the place of the new field: with
    // two alternates, the new one has place 2. The field has to be drawn by the time `set`
    // returns, or the focus is skipped.
    document.getElementById(alternateId(number, alternates.length))?.focus();
  };
  // Removing one moves the later ones up: from a, b, c without place 1, c takes over place 1 and
  // its id. The button to add goes away once there are `MOST_ALTERNATES`.
  return html`${alternates.map(
    (alternate, place) => html`<div class="alternate alt-ans">
      ${field({
        id: alternateId(number, place),
        label: html`<span class="unseen">Alternate ${place + 1} of answer ${index}</span>`,
        value: alternate,
        onInput: (text) => set({ alternates: alternates.map((one, at) => (at === place ? text : one)) }),
        attributes: { placeholder: "Alternate Answer", autocomplete: "off" },
      })}
      ${removeButton(`Remove alternate ${place + 1} of answer ${index}`, "Remove this option", () =>
        set({ alternates: alternates.filter((_, at) => at !== place) }),
      )}
    </div>`,
  )}
  ${
    alternates.length < MOST_ALTERNATES
      ? html`<button type="button" class="link-button" title="Add alternate answer" @click=${add}>
          Add alternate answer
        </button>`
      : nothing
  }`;
}
