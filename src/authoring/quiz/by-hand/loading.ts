import type { AuthoredQuestion } from "../../../assessment/authored";
import { getQuestionsInfo, getQuiz } from "../../../assessment/authored/quizzes";
import { outcomeOf, payloadOf } from "../../../components/outcome";
import { RequestFailure, TROUBLE } from "../../../runtime/requests/fetch-reply";
import { state, update } from "../store";
import { chosenIn, type QuestionList, questionsOfSet, rowMap, rowsOf } from "./state";

export const changeList = (fields: Partial<QuestionList>): void =>
  update({ list: { ...state().list, ...fields } });

/** Fills the open list. The questions of a concept are asked for once, until the count of its set is changed. */
export async function loadQuestions(): Promise<void> {
  const { encodedID, wantedID } = state().list;
  changeList({ rows: "waiting" });
  const questions = await outcomeOf(questionsAbout(encodedID));
  if ("payload" in questions) update({ questions: { ...state().questions, [encodedID]: questions.payload } });
  // The author may have opened another set in the meantime.
  if (state().list.encodedID !== encodedID) return;
  if ("failure" in questions) {
    changeList({ rows: questions });
    return;
  }
  const own = questionsOfSet(state().quiz, encodedID);
  const payload = rowsOf(questions.payload, own, wantedID);
  // A question that was just written is chosen already, but the quiz doesn't have it before the list is saved.
  changeList({ rows: { payload }, isChanged: chosenIn(payload).length > own.length });
}

interface Fetched {
  /** Whether to fetch questions again that are here already. */
  isAnew?: boolean;
  withIlosOnly?: unknown;
}

async function questionsAbout(
  encodedID: string,
  { isAnew, ...wanted }: Fetched = {},
): Promise<AuthoredQuestion[]> {
  const { quiz, questions } = state();
  const own = questionsOfSet(quiz, encodedID);
  const hasOwn = (found: AuthoredQuestion[]) => own.every((id) => found.some(({ _id }) => _id === id));
  const known = questions[encodedID];
  if (!isAnew && known && hasOwn(known)) return known;

  const [detail, list] = await Promise.all([
    outcomeOf(getQuiz(quiz.testId, { withQuestions: true })),
    getQuestionsInfo({ eids: encodedID, testId: quiz.testId, ...wanted }),
  ]);
  const stored = payloadOf(detail)?.test.items;
  const inQuiz = (stored ?? []).flatMap(({ object }) => object ?? []);
  const found = new Map(
    [...inQuiz.filter(({ _id }) => own.includes(_id)), ...list.questions].map((one) => [one._id, one]),
  );
  const all = [...found.values()];
  // What the stored quiz no longer shows was deleted. Without it, saving would remove questions that are still there.
  if (!stored && !hasOwn(all)) throw new RequestFailure(TROUBLE, "lost");
  return all;
}

/** For other scripts: the rows by their ids, and these in the order in which each chosen one is to be put in front. */
export async function getQuestionsInfoByEid(
  { eid, ...wanted }: { eid: string; withIlosOnly?: unknown },
  call: {
    success?(eid: string, rows: ReturnType<typeof rowMap>, order: string[]): void;
    countChange?: boolean;
  },
): Promise<void> {
  const found = payloadOf(await outcomeOf(questionsAbout(eid, { ...wanted, isAnew: call.countChange })));
  if (!found) return;
  update({ questions: { ...state().questions, [eid]: found } });
  const rows = rowsOf(found, questionsOfSet(state().quiz, eid));
  const chosen = chosenIn(rows);
  const order = [...rows.slice(chosen.length), ...chosen.reverse()].map(({ id }) => id);
  call.success?.(eid, rowMap(rows), order);
}
