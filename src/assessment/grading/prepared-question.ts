import type { QuestionInstance, ResponseObject } from "../records";

/** A question as its renderer draws it. What the question doesn't have is the empty text. */
export interface PreparedQuestion {
  questionTypeName: QuestionInstance["questionTypeName"] | "";
  /** HTML; blanks are fields in it, words to choose are spans, and items to drag are numbered. */
  stem: { displayText: string };
  responseObjects: ResponseObject[];
  correct: boolean | "";
  evalAnswers: boolean[] | "";
  feedback: unknown[] | "";
  lastUserInput: string | unknown[];
  isAnswerNumeric: boolean[] | "";
  /** Always empty, since number keyboards of Android phones may lack the minus sign. */
  isAnswerNumericAndroid: "";
  /** Still enciphered. */
  evalData: string;
  categories: string[] | "";
  /** Highlight the words: the HTML of each answer, by the `data-key` of its span. */
  optionObj?: Record<string, string>;
  /** Drag and drop: places in each category. */
  dropCount?: Record<string, number>;
}

export function emptyQuestion(): PreparedQuestion {
  return {
    questionTypeName: "",
    stem: { displayText: "" },
    responseObjects: [],
    correct: "",
    evalAnswers: "",
    feedback: "",
    lastUserInput: "",
    isAnswerNumeric: "",
    isAnswerNumericAndroid: "",
    evalData: "",
    categories: "",
  };
}
