/*
 * Offers the question types and carries out a change from one to another. A choice in the list
 * goes through a confirmation if answers could be lost, and then through setType, which other code
 * may also call directly and which asks nothing.
 */
import { confirmChoice } from "../../../components/confirm-choice";
import { html, live } from "../../../platform/markup";
import { answerPlaces, withoutAnswerPlaces } from "../../rich-text";
import { firstAnswers, type QuestionType } from "../kinds/answers";
import { stopGeometryTool } from "../kinds/geometry/tool";
import { kinds } from "../kinds/registry";
import type { BuilderState, Question } from "../state";
import { change, state, update } from "../store";

/** A published question keeps its type. */
export function typeChoice({ question, member, place }: BuilderState) {
  const { type } = question.answers;
  // The current type is always offered, or the list couldn't show it. Geometry is otherwise only
  // for admins outside lessons: a member who isn't one and leaves it won't find it in the list
  // again.
  const isOffered = (other: string) =>
    other === type ||
    other !== "geometry-interactive" ||
    (member?.isAdmin === true && !place.isInLesson && place.type !== "geometry-interactive");
  const types = Object.entries(kinds).filter(([other]) => isOffered(other));
  const choose = ({ target }: Event) => {
    const select = target as HTMLSelectElement;
    // Has to be read before the next step puts the old value back.
    const chosen = select.value as QuestionType;
    // Shows the old type until the author has agreed to the change.
    select.value = type;
    void changeType(chosen);
  };
  return html`<div class="type-choice">
    <label for="questionType">Question Type</label>
    <select
      id="questionType"
      title="Click to change question type"
      ?disabled=${!question.draft}
      .value=${live(type)}
      @change=${choose}
    >
      ${types.map(([value, { name }]) => html`<option value=${value} ?selected=${value === type}>${name}</option>`)}
    </select>
  </div>`;
}

async function changeType(type: QuestionType): Promise<void> {
  const isAgreed =
    !hasAnswers(state().question) ||
    (await confirmChoice({
      text: "Are you sure you want to change question type? Your response data will be lost.",
    }));
  // A refusal needs no undoing, since the list already shows the old type again.
  if (isAgreed) setType(type);
}

/** Removes the answers, and keeps everything else. */
export function setType(type: QuestionType): void {
  stopGeometryTool();
  update({ complaints: [] });
  // The first answers go into the store as the shared object itself, so later edits must replace
  // it and not write into it.
  change({
    answers: firstAnswers[type],
    hasFeedback: kinds[type].feedback === "always",
    stem: withoutAnswerPlaces(state().question.stem),
  });
}

/**
 * A stored question counts as answered even if it is empty. A new one does once its text has
 * answer places or its answers differ from the first ones; the comparison of JSON also depends on
 * the order of keys.
 */
const hasAnswers = ({ questionId, answers, stem }: Question): boolean =>
  questionId !== "" ||
  answerPlaces(stem).length > 0 ||
  JSON.stringify(answers) !== JSON.stringify(firstAnswers[answers.type]);
