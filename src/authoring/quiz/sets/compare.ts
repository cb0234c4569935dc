import { getQuestionsInfo } from "../../../assessment/authored/quizzes";
import { drawnFormulas } from "../../../platform/formulas";
import { authored, html, nothing } from "../../../platform/markup";
import { chosenIn, type QuestionRow, rowsOf } from "../by-hand/state";
import type { Quiz } from "../quiz";
import { state } from "../store";
import { type ShownSet, shownSet } from "./state";

/**
 * The sets of two versions of a quiz, for its author to choose one. Where both have picked questions of a concept by
 * hand, each shows those that the other lacks.
 */
export async function compareSets(here: Quiz, there: Quiz) {
  // A set that was never stored is only known by its card.
  const cards = [...[...here.itemsInput, ...there.itemsInput].map(shownSet), ...state().sets];
  const known = new Map(cards.map((card) => [card.encodedID, card]));
  const disputed = here.itemsInput
    .map(({ encodedID }) => encodedID)
    .filter((encodedID) => {
      const [own, others] = [picked(here, encodedID), picked(there, encodedID)];
      return own.length > 0 && others.length > 0 && own.join() !== others.join();
    });
  const questions = new Map(
    await Promise.all(
      disputed.map(async (encodedID) => [encodedID, await questionsAbout(encodedID)] as const),
    ),
  );
  const draw = (quiz: Quiz, other: Quiz) =>
    quiz.itemsInput.map(({ encodedID, count, items }) => {
      const rows = chosenIn(rowsOf(questions.get(encodedID) ?? [], items ?? []));
      const others = picked(other, encodedID);
      const own = rows.filter(({ id }) => !others.includes(id));
      // If both have the same questions, their order differs.
      return setLine(known.get(encodedID)!, {
        count,
        isPicked: !!items?.length,
        rows: own.length ? own : rows,
      });
    });
  return { here: draw(here, there), there: draw(there, here) };
}

const picked = ({ itemsInput }: Quiz, encodedID: string): string[] =>
  itemsInput.find((set) => set.encodedID === encodedID)?.items ?? [];

/** Also those that only this page still has. */
async function questionsAbout(encodedID: string) {
  const { quiz, questions } = state();
  const found = await getQuestionsInfo({ eids: encodedID, testId: quiz.testId });
  const all = [...(questions[encodedID] ?? []), ...found.questions];
  return [...new Map(all.map((question) => [question._id, question])).values()];
}

interface Line {
  count: number;
  isPicked: boolean;
  rows: QuestionRow[];
}

const setLine = ({ title, collection, encodedID }: ShownSet, { count, isPicked, rows }: Line) =>
  html`<div>
    <bdi>${title || encodedID}</bdi> ${collection ? `( ${collection} )` : nothing}: ${count}${isPicked ? ", picked by hand" : nothing}
    ${
      rows.length
        ? html`<ul>
            ${rows.map(({ title }) => html`<li dir="auto" ${drawnFormulas(title)}>${authored(title)}</li>`)}
          </ul>`
        : nothing
    }
  </div>`;
