/*
 * Picks the texts that a learner sees once an answer has been marked. Highlighted words go by the
 * entries that were found, drag and drop by category, and other types by the learner's entries or
 * blanks. Each path ends in one helper that shapes the result and, for a grader that names them,
 * adds the correct options. The marks and the options are only read, never changed.
 */
import type { AuthoredOption, CategoryFeedback, EvalResponse, Policy, QuestionTypeName } from "../records";
import type { Grader } from "./graders";
import type { Marks } from "./marking";
import { sameEntry } from "./same-entry";

export interface FeedbackLookup {
  responseObjects: AuthoredOption[];
  /** The entries whose feedback is wanted. */
  userAnswers: unknown[];
  questionTypeName: QuestionTypeName;
  policies?: Policy[];
  evalAnswers: boolean[];
}

export type FeedbackSelection = Pick<EvalResponse, "feedback" | "correctFeedback" | "uncheckedAnsFeedbacks">;

/**
 * Consulted only for feedback by entries; a type outside this list then gets an empty list of
 * correct options.
 */
const NAMES_CORRECT_OPTIONS = [
  "select-all-that-apply",
  "multiple-choice",
  "short-answer",
  "fill-in-the-blanks",
];

/** What the learner is told about the answer, by the rule of the question's type. */
export function chooseFeedback(
  lookup: Omit<FeedbackLookup, "responseObjects"> & { responseObjects?: AuthoredOption[] },
  { found, missed }: Marks,
  grader: Grader,
): FeedbackSelection {
  const { questionTypeName: type, responseObjects } = lookup;
  if (type === "highlight-the-words") return feedbackForFound(responseObjects ?? [], found, grader);
  if (type === "drag-and-drop") {
    // One missed pair is enough to make its whole category wrong.
    const wrong = new Set(missed.map((pair) => pair?.category));
    return feedbackForCategories(responseObjects ?? [], wrong, grader);
  }
  return responseObjects ? feedbackForEntries({ ...lookup, responseObjects }, grader) : {};
}

/** The texts for an answer, by its entries or its blanks; nothing when the author wrote no feedback at all. */
export function feedbackForEntries(lookup: FeedbackLookup, grader: Grader): FeedbackSelection {
  const { responseObjects: options, userAnswers, questionTypeName: type } = lookup;
  // The test is for undefined, so an empty text still counts as feedback that was written.
  if (!options.some((option) => option.feedback !== undefined || option.feedbackWrong !== undefined))
    return {};

  const texts = type === "fill-in-the-blanks" ? textsOfBlanks(lookup) : textsOfChoices(lookup, grader);
  // When a variant was accepted, the entries are all the accepted answers and several may match an
  // option; a short answer shows one text.
  const feedback = type === "short-answer" ? texts.slice(0, 1) : texts;
  const missed: string[] = [];
  // For other types this is the fallback when no entry matched an option: the first feedbackWrong
  // is used and the loop ends. An entry whose option has no text left "" in the list, so the
  // fallback stays off for it.
  if (feedback.length === 0 || type === "select-all-that-apply") {
    for (const option of options) {
      const isMissed = type === "select-all-that-apply" && isMarkedCorrect(option);
      if (isMissed && option.feedback !== undefined && !userAnswers.includes(option.displayText)) {
        missed.push(option.feedback);
      } else if (option.feedbackWrong !== undefined) {
        feedback.push(option.feedbackWrong);
        break;
      }
    }
  }
  const named = NAMES_CORRECT_OPTIONS.includes(type) ? options : [];
  return selection(feedback, missed, named, grader);
}

function textsOfBlanks({ responseObjects, userAnswers, evalAnswers }: FeedbackLookup): string[] {
  return userAnswers.map((_, blank) => {
    // Blanks and options are paired by position. A blank without an option, or without a text for
    // its outcome, yields "" so that the texts stay aligned with the blanks.
    const option = responseObjects[blank];
    return (evalAnswers[blank] ? option?.feedback : option?.feedbackWrong) ?? "";
  });
}

function textsOfChoices(lookup: FeedbackLookup, grader: Grader): string[] {
  const { responseObjects: options, userAnswers, policies, questionTypeName: type } = lookup;
  const same = sameEntry(type, { options }, { policies, limitFloatPrecision: grader.roundsNumbers(type) });
  return userAnswers.flatMap((entry) => {
    // The first option that matches gives the text; an entry that matches none adds nothing, not
    // even "".
    const chosen = options.find(({ displayText }) => same(entry, displayText));
    return chosen ? [chosen.feedback ?? ""] : [];
  });
}

/** Highlighted words: praise for each answer that was found, a hint for each that was not. */
function feedbackForFound(
  options: AuthoredOption[],
  found: { ansSeq?: unknown }[],
  grader: Grader,
): FeedbackSelection {
  // A copy, since places are used up below and the marks still belong to the caller. Each found
  // entry serves one option, so two options with the same ansSeq need two found entries.
  const open = [...found];
  const feedback: string[] = [];
  const missed: string[] = [];
  for (const option of options) {
    const place = open.findIndex((entry) => entry.ansSeq === option.ansSeq);
    if (place >= 0) open.splice(place, 1);
    const text = place >= 0 ? option.feedback : option.feedbackWrong;
    if (text !== undefined) (place >= 0 ? feedback : missed).push(text);
  }
  return selection(feedback, missed, options, grader);
}

/** One text for each category: the first that its options have for the outcome. */
function feedbackForCategories(
  options: AuthoredOption[],
  wrong: Set<unknown>,
  grader: Grader,
): FeedbackSelection {
  const chosen = new Map<string, CategoryFeedback>();
  for (const option of options) {
    const { category } = option;
    // A category is settled only once a text is stored, so a later option can supply the text that
    // an earlier one lacks.
    if (!category?.trim() || chosen.has(category)) continue;
    const isCorrect = !wrong.has(category);
    const feedback = isCorrect ? option.feedback : option.feedbackWrong;
    if (feedback) chosen.set(category, { category, feedback, isCorrect });
  }
  return selection([...chosen.values()], [], options, grader);
}

function isMarkedCorrect(option: AuthoredOption): boolean {
  return option.isCorrect === "T";
}

function selection(
  feedback: NonNullable<EvalResponse["feedback"]>,
  missed: string[],
  named: AuthoredOption[],
  grader: Grader,
): FeedbackSelection {
  // Optional keys are left out rather than set to undefined or an empty list; spreading false adds
  // nothing.
  return {
    feedback,
    ...(grader.namesCorrectOptions && { correctFeedback: namedOptions(named) }),
    ...(missed.length > 0 && { uncheckedAnsFeedbacks: missed }),
  };
}

function namedOptions(options: AuthoredOption[]): NonNullable<EvalResponse["correctFeedback"]> {
  return options.flatMap((option) => {
    const { displayText = "", feedback, category } = option;
    if (!isMarkedCorrect(option) || feedback === undefined) return [];
    return [{ option: displayText, feedback, ...(category !== undefined && { category }) }];
  });
}
