import type { Member } from "../../assessment/member";
import { type Answers, firstAnswers } from "./kinds/answers";

/**
 * A question as its author is writing it. All its texts are HTML as it is stored: formulas stand in it as spans, and
 * a variable as its name between two "$". In the stem, an answer that was cut out of it is a span; see
 * `answer-places.ts`.
 */
export interface Question {
  /** Empty until the service has stored it. */
  questionId: string;
  /** It was never published. */
  draft: boolean;
  stem: string;
  answers: Answers;
  /** Whether answers have feedback. What was written stays here when it is switched off. */
  hasFeedback: boolean;
  solution: string;
  questionLevel: "easy" | "medium" | "hard";
  variables: Variable[];
  /** The number of the next variable: an id is never given twice. */
  variableCount: number;
  hints: Hint[];
  credits: Credit[];
  concepts: Concept[];
  /** "0" is Kindergarten, "20" higher education. */
  grades: string[];
  standards: string[];
  license: string;
  source: string;
  languageCode: string;
  /** As it is typed, with ";" between the terms. */
  searchTerms: string;
  /** The next four are set by administrators. */
  diagnostic: boolean;
  /** Ids of the resources that belong to it. */
  pSet: string[];
  collectionHandles: string[];
  simIDs: string[];
  isPublic: boolean;
  /** When the service stored it, and when it last changed. */
  createdOn: string;
  updatedOn: string;
}

/** A value that the service works out anew each time the question is asked. */
export interface Variable {
  /** "variable_" and a number. */
  id: string;
  name: string;
  ruleType: RuleType;
  /** See `variables/rules.ts`. */
  rules: string;
}

export type RuleType = "const" | "random_list" | "random_range" | "rule";

export interface Hint {
  /** "hint_" and a number. */
  id: string;
  text: string;
}

export type CreditRole =
  "author" | "contributor" | "editor" | "reviewer" | "source" | "technicalreviewer" | "translator";

export interface Credit {
  role: CreditRole;
  name: string;
  /** When a member worked on it. */
  at?: string;
}

export interface Concept {
  encodedID: string;
  /** Missing until it was looked up. */
  title?: string;
  handle?: string;
  branchName?: string;
  /** Where it stands in a collection. */
  collectionHandle?: string;
  collectionCreatorID?: string | number;
  absoluteHandle?: string;
}

export const newQuestion: Question = {
  questionId: "",
  draft: true,
  stem: "",
  answers: firstAnswers["multiple-choice"],
  hasFeedback: false,
  solution: "",
  questionLevel: "medium",
  variables: [],
  variableCount: 0,
  hints: [],
  credits: [],
  concepts: [],
  grades: [],
  standards: [],
  license: "CC BY-NC",
  source: "",
  languageCode: "en",
  searchTerms: "",
  diagnostic: false,
  pSet: [],
  collectionHandles: [],
  simIDs: [],
  isPublic: false,
  createdOn: "",
  updatedOn: "",
};

/** What all regions of the question builder share. */
export interface BuilderState {
  question: Question;
  /** Null until the service has said who is signed in. */
  member: Member | null;
  /** From the page's address: who the question is written for, where that is somebody else. */
  impersonateMemberID: string;
  saving: Saving;
}

export interface Saving {
  isRunning: boolean;
  /** Why the last save failed, in words for the author; empty when it didn't. */
  failure: string;
  /** When the service last stored something, as `Date.now()` tells it; null before. */
  savedAt: number | null;
}

export const firstState: BuilderState = {
  question: newQuestion,
  member: null,
  impersonateMemberID: "",
  saving: { isRunning: false, failure: "", savedAt: null },
};
