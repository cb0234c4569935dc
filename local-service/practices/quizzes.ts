import { randomUUID } from "node:crypto";
import type { Policy } from "../../src/assessment/records.ts";
import { objectId } from "../ids.ts";
import { poolOf, type Question } from "../questions/bank.ts";
import type { QuestionSet, Test } from "./test.ts";

/** What the quiz builder saves, as form fields. */
type QuizForm = Record<string, string>;

/** Those of the bank, and those that members have written. */
type FindQuestion = (id: string) => Question | undefined;

export function quizFrom(form: QuizForm, owner: string, find: FindQuestion): Test {
  const handle = (form.handle || form.title || "Quiz").trim().replace(/[^A-Za-z0-9]+/g, "-");
  const id = objectId(randomUUID());
  const quiz: Test = {
    id,
    type: "quiz",
    handle,
    title: "",
    owner,
    encodedIDs: [],
    questions: [],
    policies: [],
  };
  return changedBy(form, quiz, find);
}

/** A field that the form lacks stays as it was. */
export function changedBy(form: QuizForm, quiz: Test, find: FindQuestion): Test {
  const sets = read<QuestionSet[]>(form.items) ?? quiz.sets ?? [];
  return {
    ...quiz,
    title: form.title ?? quiz.title,
    description: form.description ?? quiz.description,
    policies: read<Policy[]>(form.policies) ?? quiz.policies,
    sets,
    encodedIDs: sets.map(({ encodedID }) => encodedID),
    questions: sets.flatMap((set) => questionsOf(set, find)),
  };
}

function questionsOf({ encodedID, count, items }: QuestionSet, find: FindQuestion): Question[] {
  if (!items?.length) return poolOf([encodedID]).slice(0, count);
  return items.map(find).filter((question) => question !== undefined);
}

function read<T>(json: string | undefined): T | undefined {
  try {
    return JSON.parse(json ?? "");
  } catch {
    return undefined;
  }
}
