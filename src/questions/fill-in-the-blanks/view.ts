/*
 * Draws the text with a field in each blank and, once a blank is marked, the learner's text and
 * its mark in place of the field. Typing goes through `write` into the state, which is bound back
 * to the field. Feedback on the answers follows in a block of its own.
 */
import { html, live, nothing } from "../../platform/markup";
import { authoredWith } from "../../platform/markup/authored-parts";
import { missedMark } from "../feedback";
import { bubbleView, feedbackBlock, feedbackView, markClass, markerView } from "../feedback-view";
import { textOf } from "../fields";
import type { Change } from "../renderer";
import { widthOf } from "./field-size";
import { type Blank, type Blanks, write } from "./state";
import "./blanks.css";

export function stem({ stem, blanks }: Blanks, change: Change<Blanks>) {
  // The width is set around both field and verdict, so that either can use it: size 4 gives
  // "calc(4ch + 24px)" for text and "86px" for a number.
  return html`${authoredWith(stem, ".fib", (_, index) => {
    const blank = blanks[index]!;
    const { mark, correct } = blank;
    const width = widthOf(blank);
    return html`<span class="blank" style=${width ? `--width: ${width}` : nothing}>
      <span class=${mark ? `fib-feedback-row default ${markClass(mark)}` : ""}>
        ${mark ? html`<span class="display-text">${blank.value}</span>` : fieldView(blank, index, blanks.length, change)}
        ${markerView(mark)}
      </span>
      ${correct === undefined ? nothing : correctView(correct)}
    </span>`;
  })}`;
}

function correctView(text: string) {
  return html`<span class="fib-feedback-row default ${markClass(missedMark)}">
    <span class="display-text">${text}</span> ${markerView(missedMark)}
  </span>`;
}

function fieldView({ value, size, isNumber }: Blank, index: number, count: number, change: Change<Blanks>) {
  // Without `step="any"`, a number field would treat 1.5 as invalid, since its default step is 1.
  return html`<input
    type=${isNumber ? "number" : "text"}
    step="any"
    class="fib shortAnswer"
    data-short-answer="true"
    aria-label="Blank ${index + 1} of ${count}"
    autocomplete="off"
    autocorrect="off"
    autocapitalize="off"
    spellcheck="false"
    enterkeyhint="go"
    size=${size ?? nothing}
    .value=${live(value)}
    @input=${(event: Event) => change((state) => write(state, index, textOf(event)))}
  />`;
}

export function response({ blanks, revealed }: Blanks) {
  // Avoids an empty feedback block, with its heading, where no text came with the marks or the
  // correct answers.
  const isTalkedAbout = revealed.length > 0 || blanks.some(({ mark }) => mark?.feedback);
  if (!isTalkedAbout) return html``;
  // Feedback on the learner's own entries comes first; texts on revealed answers look like those
  // on right ones.
  return feedbackBlock([
    blanks.map(({ mark }) => feedbackView(mark)),
    revealed.map((text) => bubbleView(text, true)),
  ]);
}
