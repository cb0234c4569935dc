import type { AnswerSynonyms, EvalData, EvalResponse, Policy } from "../records";
import { type AnswerComparison, compareAnswer } from "./compare-answer";
import {
  type FeedbackSelection,
  feedbackForCategories,
  feedbackForEntries,
  feedbackForFound,
} from "./feedback";
import type { Grader } from "./graders";

/** A learner's answer with what its grading may need. */
export interface LearnerAnswer {
  /** The list of the learner's entries, or its JSON text. */
  userInput?: unknown;
  answerSynonyms?: AnswerSynonyms[];
  /** They count where the evaluation data brings none of its own. */
  policies?: Policy[];
}

type Same = (userAnswer: unknown, correctAnswer: unknown, variants?: Partial<AnswerComparison>) => boolean;

interface Marks {
  correct: boolean;
  /** One result for each entry; empty where only the whole answer counts. */
  entries: boolean[];
  /** Places of the correct entries that the learner found. */
  found: Set<number>;
}

/** The verdict on one answer, or null where the device can't give one. */
export function grade(question: EvalData, answer: LearnerAnswer, grader: Grader): EvalResponse | null {
  const instance = question?.instance;
  if (!instance) return null;
  const userInput = readList(answer.userInput);
  if (userInput === undefined) {
    grader.log("Unable to convert user answer to array object");
    return null;
  }
  const correctInput = readList(instance.answer);
  if (correctInput === undefined) {
    grader.log("Unable to convert correct answer to array object");
    return null;
  }

  const { questionTypeName, policies = answer.policies } = question;
  const limitFloatPrecision = grader.roundsNumbers(questionTypeName);
  const same: Same = (userAnswer, correctAnswer, variants) =>
    compareAnswer({ userAnswer, correctAnswer, policies, limitFloatPrecision, ...variants });

  // What is no list matches nothing: the arithmetic exercise answers with a number.
  const user = Array.isArray(userInput) ? userInput : [];
  const wanted = Array.isArray(correctInput) ? correctInput : [];
  const isOpen = questionTypeName === "discussion" && grader.welcomesDiscussion;
  const marks = isOpen ? { ...nothingFound(), correct: true } : mark(question, user, wanted, same);
  if (!isOpen && (user !== userInput || wanted !== correctInput)) marks.correct = false;

  const variants = { allowVariants: true, answerSynonyms: answer.answerSynonyms };
  const isVariant =
    !marks.correct &&
    question.allowVariants === true &&
    user.length > 0 &&
    wanted.some((entry) => same(user[0], entry, variants));
  const correct = marks.correct || isVariant;
  const evalAnswers = marks.entries.length > 0 ? marks.entries : [correct];

  return {
    correct,
    userAnswer: userInput,
    evalAnswers,
    correctAnswer: isOpen ? userInput : correctInput,
    correctAnswerFormatted: question.answer,
    ...chooseFeedback(),
  };

  function chooseFeedback(): FeedbackSelection {
    const options = instance.responseObjects;
    if (questionTypeName === "highlight-the-words") {
      const found = wanted.filter((_, place) => marks.found.has(place));
      return feedbackForFound(options ?? [], found, grader);
    }
    if (questionTypeName === "drag-and-drop") {
      const missed = wanted.filter((_, place) => !marks.found.has(place));
      return feedbackForCategories(options ?? [], new Set(missed.map((pair) => pair?.category)), grader);
    }
    if (!options) return {};
    const userAnswers = isVariant ? wanted : user;
    return feedbackForEntries(
      { responseObjects: options, userAnswers, questionTypeName, policies, evalAnswers },
      grader,
    );
  }
}

/** A list of the grading's own, or whatever else the JSON text holds; undefined when it holds nothing. */
function readList(value: unknown): unknown {
  if (Array.isArray(value)) return [...value];
  try {
    return JSON.parse(String(value ?? ""));
  } catch {
    return undefined;
  }
}

function nothingFound(): Marks {
  return { correct: false, entries: [], found: new Set() };
}

function mark({ questionTypeName }: EvalData, user: any[], wanted: any[], same: Same): Marks {
  switch (questionTypeName) {
    case "select-all-that-apply":
    case "highlight-the-words": {
      const marks = markEntries(user, wanted, same, true);
      for (const place of marks.found) {
        if (typeof wanted[place] === "object") wanted[place] = { ...wanted[place], answered: true };
      }
      return marks;
    }
    case "drag-and-drop":
      return markEntries(user.map(pairText), wanted.map(pairText), same, false);
    case "fill-in-the-blanks":
      return markBlanks(user, wanted, same);
    default:
      return { ...nothingFound(), correct: areEqualPairs(user, wanted, same) };
  }
}

function pairText(pair: { category?: unknown; item?: unknown } | null): string {
  return `${pair?.category},${pair?.item}`;
}

/** Each of the learner's entries looks for a correct one, wherever it stands. */
function markEntries(user: unknown[], wanted: unknown[], same: Same, once: boolean): Marks {
  const found = new Set<number>();
  const entries = user.map((entry) => {
    const place = wanted.findIndex((other, at) => !(once && found.has(at)) && same(entry, other));
    if (place >= 0) found.add(place);
    return place >= 0;
  });
  return { correct: user.length === wanted.length && entries.every(Boolean), entries, found };
}

/** A blank may accept several variations. */
function markBlanks(user: unknown[], wanted: unknown[], same: Same): Marks {
  const entries = user.map((entry, blank) =>
    [wanted[blank]].flat().some((accepted) => same(entry, accepted)),
  );
  return { ...nothingFound(), correct: user.length === wanted.length && entries.every(Boolean), entries };
}

/** Both lists are put in order first: it doesn't matter which option was chosen first. */
function areEqualPairs(user: unknown[], wanted: unknown[], same: Same): boolean {
  if (user.length !== wanted.length || user.length === 0) return false;
  user.sort();
  wanted.sort();
  return user.every((entry, place) => same(entry, wanted[place]));
}
