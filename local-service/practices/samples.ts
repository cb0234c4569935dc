/*
 * Builds the sample tests once, when the module loads: practices, a quiz, a guided practice,
 * memory boosts, diagnostics and a teacher's own tests. The builder functions turn a concept or a
 * sample entry into a test, with questions from `poolOf` and rules from `policies`. Ids are hashed
 * from fixed names, so they are the same at every start. The builders are hoisted but the
 * constants they read are not, so those constants have to stand above `sampleTests`.
 */
import type { Policy } from "../../src/assessment/records.ts";
import { objectId } from "../ids.ts";
import { poolOf } from "../questions/bank.ts";
import { Dice } from "../questions/dice.ts";
import { type Concept, concepts, handleOf } from "../samples/concepts.ts";
import { sampleMembers } from "../samples/members.ts";
import { ownTests } from "../samples/own-tests.ts";
import { maker, type Test } from "./test.ts";

/**
 * Taken by position: reordering the sample members changes who owns the quizzes and the address of
 * the sample quiz.
 */
const teacher = sampleMembers[1]!.login;

/**
 * Shared by several kinds of test; a spread with a later key overrides one value, as the guided
 * practice does with `record_first_attempt_for_question`.
 */
const practicePolicies = {
  timelimit: 0,
  immediate_evaluation: true,
  enable_feedback: true,
  enable_solution: true,
  show_hints: true,
  record_first_attempt_for_question: true,
};

/** What a learner should know before a concept. */
const prerequisites: Record<string, string[]> = {
  "MAT.ALG.130": ["MAT.ALG.110", "MAT.ARI.110"],
  "MAT.ALG.210": ["MAT.ALG.130"],
  "MAT.ALG.220": ["MAT.ALG.210", "MAT.ALG.130"],
};

/**
 * Concepts without questions are left out, so that no memory boost or diagnostic is made for them.
 */
const taught = concepts.filter(({ encodedID }) => poolOf([encodedID]).length > 0);

const aboutSlopes = ["MAT.ALG.210", "MAT.ALG.220"];
/**
 * The ten are drawn from both concepts together, so how many fall to each is an outcome of the
 * shuffle and not fixed at five.
 */
const tenQuestions = new Dice(1).shuffled(poolOf(aboutSlopes)).slice(0, 10);
/**
 * Regroups the ten by concept, because `keptQuestions` in quizzes.ts finds a set's questions by
 * adding up the counts before it. With counts of 6 and 4, the first set owns places 0 to 5 and the
 * second 6 to 9.
 */
const slopes = aboutSlopes.map((encodedID) => ({
  encodedID,
  questions: tenQuestions.filter(({ concept }) => concept === encodedID),
}));

export const sampleTests: Test[] = [
  ...concepts.filter(({ hasPractice }) => hasPractice).map(practiceOf),
  {
    id: objectId("quiz/Lines-and-Slopes"),
    type: "quiz",
    handle: "Lines-and-Slopes",
    title: "Lines and Slopes",
    owner: teacher,
    encodedIDs: aboutSlopes,
    questions: slopes.flatMap(({ questions }) => questions),
    sets: slopes.map(({ encodedID, questions }) => ({
      type: "questionset" as const,
      encodedID,
      count: questions.length,
    })),
    policies: policies({ timelimit: 600, immediate_evaluation: false, noofattempts: 0 }),
  },
  {
    id: objectId("guided/First-Steps-in-Equations"),
    type: "guided practice",
    handle: "First-Steps-in-Equations",
    title: "First Steps in Equations",
    owner: maker,
    encodedIDs: ["MAT.ALG.130"],
    questions: poolOf(["MAT.ALG.130"]).slice(0, 6),
    policies: policies({ ...practicePolicies, record_first_attempt_for_question: false }),
  },
  ...taught.map(memoryBoostOf),
  ...taught.flatMap(diagnosticOf),
  ...ownTests.map(teachersTest),
];

/** Addresses to begin with, one for each kind of practice. */
export const samplePractices = [
  { what: "Adaptive practice", route: "practice/Linear-Equations-practice" },
  { what: "All kinds of questions", route: "practice/States-of-Matter-practice" },
  { what: "Long-hand arithmetic among others", route: "practice/Adding-and-Subtracting-Decimals-practice" },
  { what: "Few questions, soon used up", route: "practice/Multiplication-as-Equal-Groups-practice" },
  { what: "Guided practice", route: "practice/First-Steps-in-Equations" },
  { what: "A teacher's quiz, ten minutes", route: `quiz/Lines-and-Slopes/${teacher}` },
  { what: "Preview of one question", route: `question/${poolOf(["MAT.ALG.130"])[0]!.id}` },
];

/** Every concept has one practice of the maker's. */
function practiceOf({ encodedID, name, handle }: Concept): Test {
  // The id comes from the bare `encodedID`; the other builders put a prefix such as `spaced/`
  // before it, so that tests about the same concept get different ids.
  return {
    id: objectId(encodedID),
    type: "practice",
    handle: `${handle}-practice`,
    title: `${name} Practice`,
    owner: maker,
    encodedIDs: [encodedID],
    questions: poolOf([encodedID]),
    policies: policies(practicePolicies),
    isForMembers: encodedID === "MAT.CAL.110",
  };
}

/** Three questions that bring a concept back to mind. */
function memoryBoostOf({ encodedID, name, handle }: Concept): Test {
  // `questions` holds the concept's whole pool; the three are given only as the number `drawn`.
  return {
    id: objectId(`spaced/${encodedID}`),
    type: "spaced practice",
    handle: `${handle}-Spaced-Practice`,
    title: `${name} Spaced Practice`,
    owner: maker,
    encodedIDs: [encodedID],
    questions: poolOf([encodedID]),
    drawn: 3,
    policies: policies(practicePolicies),
  };
}

/** Two questions about each concept that a learner who is stuck may have missed. */
function diagnosticOf({ encodedID, name, handle }: Concept): Test[] {
  // Prerequisites without questions drop out. MAT.ALG.220 lists two, so if only MAT.ALG.130 had
  // questions, the diagnostic would be about that one alone.
  const prereqs = (prerequisites[encodedID] ?? []).filter((id) => poolOf([id]).length > 0);
  // The empty list makes `flatMap` add nothing for a concept with no usable prerequisite.
  if (prereqs.length === 0) return [];
  return [
    {
      id: objectId(`diagnostic/${encodedID}`),
      type: "diagnostic practice",
      handle: `${handle}-Diagnostic`,
      title: `${name} Diagnostic`,
      owner: maker,
      encodedIDs: [encodedID, ...prereqs],
      questions: poolOf(prereqs),
      drawn: 2,
      policies: policies(practicePolicies),
    },
  ];
}

/**
 * An entry with a `kind` becomes a practice with the practice rules, one without becomes a quiz
 * with no immediate evaluation. A pool of fewer than five questions gives a shorter test, and the
 * set's `count` is taken from the real length, since `keptQuestions` compares the two. `created`
 * is reckoned back from the moment of loading, so a test stays `daysAgo` days old at each start.
 */
function teachersTest({ title, summary, concept, daysAgo, likes, kind }: (typeof ownTests)[number]): Test {
  const questions = poolOf([concept]).slice(0, 5);
  return {
    id: objectId(`own/${title}`),
    type: kind ? "practice" : "quiz",
    handle: handleOf(title).replace(/-$/, ""),
    title,
    description: summary,
    owner: teacher,
    encodedIDs: [concept],
    questions,
    sets: [{ type: "questionset", encodedID: concept, count: questions.length }],
    policies: policies(kind ? practicePolicies : { timelimit: 0, immediate_evaluation: false }),
    created: new Date(Date.now() - daysAgo * 24 * 60 * 60 * 1000),
    likes,
    isInteractive: kind === "interactive practice",
  };
}

/**
 * Turns `{ timelimit: 600 }` into `[{ name: "timelimit", value: 600 }]`, a new list at each call,
 * so tests with the same rules don't share one.
 */
function policies(values: Record<string, unknown>): Policy[] {
  return Object.entries(values).map(([name, value]) => ({ name, value }));
}
