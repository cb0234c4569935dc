// What teachers write, as the assessment service sends it to them. A field is optional where a reply may lack it.

import type { AuthoredOption, Policy, QuestionTypeName, Test } from "../records";

/** The kinds that learners answer, and a component that a host page embeds. */
export type AuthoredType = QuestionTypeName | "ilo-component";

export type Level = "easy" | "medium" | "hard";

/**
 * The texts are HTML in which a variable stands as "$name$". In the stem, "@@ANS_SEQ@@" marks each blank, passage
 * to highlight or item to drag.
 */
export interface QuestionContent {
  stem?: { displayText: string };
  responseObjects?: AuthoredOption[];
  solution?: string;
  /** Only geometry objects have it; their other fields are for the geometry tool. */
  previewImageUrl?: string;
}

/** A number or word that is drawn anew for each learner. */
export interface QuestionVariable {
  name: string;
  ruleType: "const" | "random_list" | "random_range" | "rule";
  /** The expression that the service works out, as "random(range(1,9,1),[])". */
  rules: string;
}

export type CreditRole =
  "author" | "contributor" | "editor" | "reviewer" | "source" | "technicalreviewer" | "translator";

export interface Credit {
  role: CreditRole;
  name: string;
  /** The date. */
  at?: string;
}

/** What a question is for, and who made it. */
export interface QuestionTags {
  level?: Level;
  credits?: Credit[];
  grades?: (string | number)[];
  standards?: (string | number)[];
  /** It may stand in a diagnostic. */
  diagnostic?: boolean;
  /** The ids of associated resources. */
  pSet?: (string | number)[];
  /** The ids of simulations. */
  simIDs?: (string | number)[];
  license?: string;
  searchTerms?: string[];
  source?: string;
}

export interface ConceptNode {
  encodedID: string;
  name: string;
  handle: string;
  branch?: { name: string };
}

/** A question as its author wrote it. */
export interface AuthoredQuestion {
  _id: string;
  /** It has not been published. */
  draft?: boolean;
  questionType?: { name: AuthoredType };
  questionData?: QuestionContent;
  questionVariables?: QuestionVariable[];
  hints?: string[];
  tags?: QuestionTags;
  conceptNodes?: ConceptNode[];
  encodedIDs?: string[];
  collectionHandles?: string[];
  /** The code of the language that it is written in. */
  language?: string;
  policies?: Policy[];
  isPublic?: boolean;
  created?: string;
  updated?: string;
  /** Only in the lists from which a quiz is put together. */
  owner?: QuestionOwner;
}

export interface QuestionOwner {
  uID?: string | number;
  firstName?: string;
  lastName?: string;
  /** The first of them is "zembra" for the maker's own authors. */
  asmtGroups?: string[];
}

/** How many questions there are of each level. */
export type LevelCounts = Record<Level, number>;

/** How many questions there are of each type; the reply of a search also names their concept. */
export type TypeCounts = { [Type in QuestionTypeName]?: LevelCounts } & { encodedID?: string };

/** A concept with the numbers of its questions, or a group of them. */
export interface CountedNode {
  title?: string;
  contains?: CountedNode[];
  encodedID?: string;
  handle?: string;
  questionsCount?: TypeCounts & { privateQuestionsCount?: TypeCounts };
  /** Those that the member has written and not published. */
  privateQuestionsCount?: TypeCounts;
}

/** Questions of one concept in a quiz. */
export interface QuestionSet {
  type: "questionset";
  encodedID: string;
  count: number;
  /** The collection's handle, "-::-" and the concept's handle in it; "" when there is none. */
  conceptCollectionHandle?: string;
  /** Those picked by hand; without them the service draws as many as `count` says. */
  items?: string[];
}

/** The same as a quiz that was saved has it. */
export interface SavedQuestionSet extends QuestionSet {
  questionsCount?: LevelCounts;
  conceptNode?: { name: string; handle: string; branch?: { handle: string } };
  conceptCollection?: { title?: string; handle?: string };
}

/** A quiz as the member who put it together gets it. */
export interface AuthoredTest extends Test {
  description?: string;
  /** Each with its question where its details are asked for. */
  items?: { id: string; object?: AuthoredQuestion }[];
  itemsInput?: SavedQuestionSet[];
  collectionCreatorIDs?: (string | number)[];
  conceptCollectionHandles?: string[];
}
