/*
 * Draws one question into a given element, with the stem and response functions of its kind. The
 * state of the drawing lives in a closure of showQuestion and not in the page's store. A change
 * from a field replaces that state and draws again.
 */
import { PracticeQuestion } from "../../../assessment/grading/practice-lib";
import type { QuestionInstance, QuestionTypeName } from "../../../assessment/records";
import { authored, draw, html } from "../../../platform/markup";
import { fillInTheBlanks } from "../../../questions/fill-in-the-blanks/kind";
import { drawFormulas } from "../../../questions/formulas";
import { multipleChoice, trueFalse } from "../../../questions/options/kinds";
import type { Options } from "../../../questions/options/state";
import type { Kind } from "../../../questions/renderer";
import { shortAnswer } from "../../../questions/short-answer/kind";
import "../../../questions/questions.css";

type Shown = Pick<Kind<any>, "begin" | "stem" | "response">;

/** Shows a question's options without letting anybody choose one. */
const readOnly = (kind: Kind<Options>): Shown => ({
  ...kind,
  // Marks the state as closed from the start, whatever the kind's own begin returns.
  begin: (question, answer) => ({ ...kind.begin(question, answer), closed: true }),
});

/** Questions of all other kinds show their text alone. */
const text: Shown = {
  // The state of this kind is simply the display text, which stem receives back.
  begin: ({ stem }) => stem.displayText,
  stem: (text: string) => html`${authored(text)}`,
  response: () => html``,
};

const kinds: Partial<Record<QuestionTypeName, Shown>> = {
  "multiple-choice": readOnly(multipleChoice),
  "true-false": readOnly(trueFalse),
  "short-answer": shortAnswer,
  "fill-in-the-blanks": fillInTheBlanks,
};

/** Draws a question to be talked about. What is typed into its fields is ignored. */
export function showQuestion(place: HTMLElement, question: QuestionInstance): void {
  const { questionTypeName } = question;
  // A type without an entry in kinds falls back to its text, so a new type needs no change here to
  // be readable.
  const kind = kinds[questionTypeName] ?? text;
  const prepared = new PracticeQuestion().loadPractice(question, { isApp: assessment_configs.isApp() });
  // The empty list stands for an answer not yet given.
  let state = kind.begin(prepared, []);
  const show = () =>
    draw(
      html`<div data-stem data-qtype=${questionTypeName}>${kind.stem(state, change)}</div>
        <ul data-response>${kind.response(state, change)}</ul>`,
      place,
    );
  const change = (next: (state: unknown) => unknown) => {
    state = next(state);
    show();
  };
  // The first drawing has to wait until change is defined, because show passes it on.
  show();
  void drawFormulas(place);
}
