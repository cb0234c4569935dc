import type {
  AuthoredType,
  Credit,
  Level,
  QuestionContent,
  QuestionVariable,
} from "../../../assessment/authored";
import type { Policy } from "../../../assessment/records";
import { nameOf } from "../credits/list";
import { firstAnswers, isQuestionType } from "../kinds/answers";
import type { BuilderState, Question } from "../state";
import { formOf, withRecord } from "./record";

// Pages around the builder, and those that extend it, know a question in the form that is stated here.

export interface StatedQuestion {
  questionData: QuestionContent;
  questionType: AuthoredType;
  draft: boolean;
  policies: Partial<Policy>[];
  questionLevel: Level;
  /** By id. */
  variable: Record<string, StatedVariable | null>;
  hints: Record<string, string | null>;
  credits: Credit[];
  encodedIDs: string[];
  concepts: StatedConcept[];
  grades: string[];
  standards: string[];
  license: string;
  searchTerms: string[];
  source: string;
  languageCode: string;
  variableCount: number;
  questionId: string;
  /** The next update asks for a new revision. */
  newRev: boolean;
  isPublic: boolean;
  isOwnQuestion: boolean;
  createdOn: string;
  updatedOn: string;
  diagnostic: boolean;
  pSet: string[];
  collectionHandles: string[];
  simIDs: string[];
}

interface StatedVariable extends QuestionVariable {
  type: string;
}

interface StatedConcept {
  encodedID: string;
  title: string;
  handle: string;
  branchName: string;
}

export function statedQuestion(state: BuilderState): StatedQuestion {
  const { question, saving, member } = state;
  const { answers, stem, solution, hasFeedback, variables, hints, concepts, searchTerms, ...same } = question;
  const form = formOf(question, state);
  const ids = String(form.encodedIDs ?? "");
  return {
    ...same,
    questionData: JSON.parse(form.questionData!),
    questionType: answers.type,
    policies: typeof form.policies === "string" ? JSON.parse(form.policies) : [],
    variable: Object.fromEntries(
      variables.map(({ id, name, ruleType, rules }) => [id, { name, ruleType, rules, type: "number" }]),
    ),
    hints: Object.fromEntries(hints.map(({ id, text }) => [id, text])),
    encodedIDs: ids ? ids.split(",") : [],
    concepts: concepts.map(({ encodedID, title = "", handle = "", branchName = "" }) => ({
      encodedID,
      title,
      handle,
      branchName,
    })),
    searchTerms: searchTerms.trim() ? searchTerms.trim().split(";") : [],
    newRev: saving.newRev,
    isOwnQuestion:
      member !== null &&
      question.credits.some(({ role, name }) => role === "author" && name === nameOf(member)),
  };
}

/** The question with one field as somebody else states it. What they can't decide stays as it is. */
export function withStated<Name extends keyof StatedQuestion>(
  question: Question,
  name: Name,
  value: StatedQuestion[Name],
): Question {
  const change = changes[name];
  return change ? { ...question, ...change(value, question) } : question;
}

/** The question without anything that its author has written. */
export const emptied = (question: Question): Question => ({
  ...question,
  ...nothingWritten,
  answers: firstAnswers[question.answers.type],
});

const nothingWritten: Partial<Question> = {
  stem: "",
  questionLevel: "easy",
  variables: [],
  variableCount: 0,
  hints: [],
  credits: [],
  concepts: [],
  grades: [],
  standards: [],
  searchTerms: "",
  diagnostic: false,
  pSet: [],
  collectionHandles: [],
  simIDs: [],
};

/** An emptied list comes as "". */
const list = (value: readonly (string | number)[] | string): string[] =>
  typeof value === "string" ? value.split(",").filter(Boolean) : value.map(String);

const same =
  <Name extends keyof StatedQuestion & keyof Question>(name: Name) =>
  (value: unknown): Partial<Question> => ({ [name]: value });

const listOf =
  (name: "grades" | "standards" | "pSet" | "collectionHandles" | "simIDs") =>
  (value: string[]): Partial<Question> => ({ [name]: list(value) });

const present = <Value>(map: Record<string, Value | null>): [string, Value][] =>
  Object.entries(map).filter((entry): entry is [string, Value] => Boolean(entry[1]));

type Changes = {
  [Name in keyof StatedQuestion]?: (value: StatedQuestion[Name], question: Question) => Partial<Question>;
};

const changes: Changes = {
  questionData: (questionData, question) =>
    withRecord(question, {
      _id: question.questionId,
      questionType: { name: question.answers.type },
      questionData,
      policies: [
        { name: "shuffle_options", value: "isShuffled" in question.answers && question.answers.isShuffled },
      ],
    }),
  questionType: (type, { answers }) =>
    isQuestionType(type) && type !== answers.type ? { answers: firstAnswers[type] } : {},
  policies(policies, { answers }) {
    const shuffles = policies.findLast(({ name }) => name === "shuffle_options");
    return "isShuffled" in answers && shuffles
      ? { answers: { ...answers, isShuffled: String(shuffles.value) === "true" } }
      : {};
  },
  variable: (map) => ({
    variables: present(map).map(([id, { name, ruleType, rules }]) => ({ id, name, ruleType, rules })),
  }),
  hints: (map) => ({ hints: present(map).map(([id, text]) => ({ id, text })) }),
  encodedIDs: (encodedIDs, { concepts }) => ({
    concepts: list(encodedIDs).map(
      (id) => concepts.find(({ encodedID }) => encodedID === id) ?? { encodedID: id },
    ),
  }),
  searchTerms: (terms) => ({ searchTerms: typeof terms === "string" ? terms : terms.join(";") }),
  concepts: same("concepts"),
  credits: same("credits"),
  draft: same("draft"),
  questionLevel: same("questionLevel"),
  license: same("license"),
  source: same("source"),
  languageCode: same("languageCode"),
  variableCount: same("variableCount"),
  questionId: same("questionId"),
  isPublic: same("isPublic"),
  createdOn: same("createdOn"),
  updatedOn: same("updatedOn"),
  diagnostic: same("diagnostic"),
  grades: listOf("grades"),
  standards: listOf("standards"),
  pSet: listOf("pSet"),
  collectionHandles: listOf("collectionHandles"),
  simIDs: listOf("simIDs"),
};
