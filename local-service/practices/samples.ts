import type { Policy } from "../../src/assessment/records.ts";
import { objectId } from "../ids.ts";
import { poolOf, type Question } from "../questions/bank.ts";
import { Dice } from "../questions/dice.ts";
import { type Concept, concepts } from "../samples/concepts.ts";
import { sampleMembers } from "../samples/members.ts";

/** A practice or a quiz, as the assessment service names it. */
export interface Test {
  id: string;
  type: "practice" | "quiz" | "guided practice";
  handle: string;
  title: string;
  /** Login of its owner; the maker's own tests belong to "zembraeditor". */
  owner: string;
  encodedIDs: string[];
  /** In adaptive practice the pool to choose from, else the questions in their order. */
  questions: Question[];
  policies: Policy[];
}

const teacher = sampleMembers[1]!.login;

export const sampleTests: Test[] = [
  ...concepts.map(practiceOf),
  {
    id: objectId("quiz/Lines-and-Slopes"),
    type: "quiz",
    handle: "Lines-and-Slopes",
    title: "Lines and Slopes",
    owner: teacher,
    encodedIDs: ["MAT.ALG.210", "MAT.ALG.220"],
    questions: new Dice(1).shuffled(poolOf(["MAT.ALG.210", "MAT.ALG.220"])).slice(0, 10),
    policies: policies({ timelimit: 600, immediate_evaluation: false, noofattempts: 0 }),
  },
];

/** Every concept has one practice of the maker's. */
function practiceOf({ encodedID, name, handle }: Concept): Test {
  return {
    id: objectId(encodedID),
    type: "practice",
    handle: `${handle}-practice`,
    title: `${name} Practice`,
    owner: "zembraeditor",
    encodedIDs: [encodedID],
    questions: poolOf([encodedID]),
    policies: policies({
      timelimit: 0,
      immediate_evaluation: true,
      enable_feedback: true,
      enable_solution: true,
      show_hints: true,
      record_first_attempt_for_question: true,
    }),
  };
}

function policies(values: Record<string, unknown>): Policy[] {
  return Object.entries(values).map(([name, value]) => ({ name, value }));
}
