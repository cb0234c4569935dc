import { randomUUID } from "node:crypto";
import type { QuestionSet } from "../../src/assessment/authored/index.ts";
import type { Policy } from "../../src/assessment/records.ts";
import { encodedText } from "../encoded.ts";
import { objectId } from "../ids.ts";
import type { Question } from "../questions/bank.ts";
import { Dice } from "../questions/dice.ts";
import { handleOf } from "../samples/concepts.ts";
import type { Test } from "./test.ts";

/** What the quiz builder saves, as form fields. */
type QuizForm = Record<string, string>;

/** Where a quiz gets its questions from, and its name in addresses. */
export interface Sources {
  /** Finds a question of the bank or of a member. */
  find(id: string): Question | undefined;
  /** All questions about a concept that the quiz's owner may use. */
  about(encodedID: string): Question[];
  /** Whether another quiz of the owner's has the handle. */
  isTaken(handle: string): boolean;
}

export function quizFrom(form: QuizForm, owner: string, sources: Sources): Test {
  const id = objectId(randomUUID());
  const quiz: Test = {
    id,
    type: "quiz",
    handle: "",
    title: "",
    owner,
    encodedIDs: [],
    questions: [],
    policies: [],
    created: new Date(),
  };
  return changedBy(form, quiz, sources);
}

/** A field that the form lacks stays as it was. */
export function changedBy(form: QuizForm, quiz: Test, sources: Sources): Test {
  const sets = read<QuestionSet[]>(form.items) ?? quiz.sets ?? [];
  const title = form.title ?? quiz.title;
  return {
    ...quiz,
    title,
    updated: new Date(),
    handle: title === quiz.title ? quiz.handle : freeHandle(form.handle || title, sources),
    description: form.description === undefined ? quiz.description : encodedText(form.description),
    policies: read<Policy[]>(form.policies) ?? quiz.policies,
    sets,
    encodedIDs: sets.map(({ encodedID }) => encodedID),
    questions: sets.flatMap((set) => keptQuestions(set, quiz) ?? questionsOf(set, quiz, sources)),
  };
}

/** Why the service doesn't take the quiz; nothing when it does. */
export function refusalOf({ questions }: Test): string | undefined {
  if (questions.length === 0) return "A quiz must contain at least one question.";
  if (questions.length > 100) return "The quiz maximum is 100 questions.";
  return undefined;
}

function freeHandle(title: string, { isTaken }: Sources): string {
  const handle = handleOf(title.trim()) || "Quiz";
  for (let number = 1; ; number++) {
    const numbered = number === 1 ? handle : `${handle}-${number}`;
    if (!isTaken(numbered)) return numbered;
  }
}

/** The questions of a set stay until somebody changes it. */
function keptQuestions(set: QuestionSet, { sets = [], questions }: Test): Question[] | undefined {
  let start = 0;
  for (const before of sets) {
    const own = questions.slice(start, start + before.count);
    const isSame =
      before.encodedID === set.encodedID &&
      before.count === set.count &&
      String(before.items) === String(set.items);
    if (isSame && own.length === set.count) return own;
    start += before.count;
  }
  return undefined;
}

function questionsOf({ encodedID, count, items }: QuestionSet, { id }: Test, sources: Sources): Question[] {
  if (items?.length) return items.map(sources.find).filter((question) => question !== undefined);
  const dice = new Dice(Number.parseInt(id.slice(0, 8), 16));
  return fromAllLevels(dice.shuffled(sources.about(encodedID))).slice(0, count);
}

/** In turns an easy, a medium and a hard question, as long as there are any. */
function fromAllLevels(questions: Question[]): Question[] {
  const levels = ["easy", "medium", "hard"].map((name) => questions.filter(({ level }) => level === name));
  return questions.flatMap((_, turn) => levels.flatMap((level) => level[turn] ?? []));
}

function read<T>(json: string | undefined): T | undefined {
  try {
    return JSON.parse(json ?? "");
  } catch {
    return undefined;
  }
}
