import { randomUUID } from "node:crypto";
import type { Policy } from "../../src/assessment/records.ts";
import { objectId } from "../ids.ts";
import { findQuestion, poolOf, type Question } from "../questions/bank.ts";
import type { QuestionSet, Test } from "./test.ts";

/** What the quiz builder saves, as form fields. */
type QuizForm = Record<string, string>;

export function quizFrom(form: QuizForm, owner: string): Test {
  const handle = (form.handle || form.title || "Quiz").trim().replace(/[^A-Za-z0-9]+/g, "-");
  const id = objectId(randomUUID());
  return changedBy(form, {
    id,
    type: "quiz",
    handle,
    title: "",
    owner,
    encodedIDs: [],
    questions: [],
    policies: [],
  });
}

/** A field that the form lacks stays as it was. */
export function changedBy(form: QuizForm, quiz: Test): Test {
  const sets = read<QuestionSet[]>(form.items) ?? quiz.sets ?? [];
  return {
    ...quiz,
    title: form.title ?? quiz.title,
    description: form.description ?? quiz.description,
    policies: read<Policy[]>(form.policies) ?? quiz.policies,
    sets,
    encodedIDs: sets.map(({ encodedID }) => encodedID),
    questions: sets.flatMap(questionsOf),
  };
}

function questionsOf({ encodedID, count, items }: QuestionSet): Question[] {
  if (!items?.length) return poolOf([encodedID]).slice(0, count);
  return items.map((id) => findQuestion(id)).filter((question) => question !== undefined);
}

function read<T>(json: string | undefined): T | undefined {
  try {
    return JSON.parse(json ?? "");
  } catch {
    return undefined;
  }
}
