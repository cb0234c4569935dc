/*
 * Builds the part of a report that needs more than the attempt's record: each answer together with
 * its question, and a comparison with earlier attempts. Answers are put into words before the
 * options are dropped from a quiz's questions, since the words come from the served question and
 * not from what is sent.
 */
import type {
  AttemptStatistics,
  QuestionInstance,
  Submission,
  TestScore,
} from "../../src/assessment/records.ts";
import type { Attempt } from "../attempts/attempt.ts";
import { paragraph } from "../questions/markup.ts";
import { instanceOf, type ServedQuestion } from "../questions/served.ts";
import { writtenSum } from "../questions/sum.ts";

/** What only the report of an attempt tells: every answer, and how it compares with the earlier attempts. */
export function reportOf(
  attempt: Attempt,
  earlier: Attempt[],
): Pick<TestScore, "submissions" | "statistics"> {
  return {
    submissions: attempt.submissions.map((submission) => reviewed(submission, attempt.isAdaptive)),
    statistics: statisticsOf(attempt, earlier),
  };
}

function reviewed(
  { served, ...submission }: Submission & { served: ServedQuestion },
  isAdaptive: boolean,
): Submission {
  const { draft } = served;
  const shown = instanceOf(served, { evalData: false });
  // Such an exercise gets a stem made from its written sum in place of the one from the instance.
  if (draft?.type === "arithmetic-interactive")
    shown.stem = { displayText: paragraph(writtenSum(draft).question) };
  // The worded answers come after the submission, so they replace its option keys.
  return {
    ...submission,
    ...answersInWords(served, submission),
    questionInstance: isAdaptive ? shown : withoutOptions(shown),
  };
}

/** Options are named by what they say, so that an answer can be read without them. */
function answersInWords(
  { draft, prepared }: ServedQuestion,
  { answered, userAnswer, correctAnswer }: Submission,
): Submission {
  // Once answered, both sides show the result of the sum. Otherwise nothing is added, and the
  // submission's fields stay.
  if (draft?.type === "arithmetic-interactive") {
    const { result } = writtenSum(draft);
    return answered ? { userAnswer: [result], correctAnswer: [result] } : {};
  }
  // An entry that matches no option, such as typed text, stays as it is.
  const named = (entry: unknown) =>
    prepared.shown.responseObjects?.find(({ optionKey }) => optionKey === entry)?.displayText ?? entry;
  const inWords = (answer: unknown) => (Array.isArray(answer) ? answer.map(named) : answer);
  return { userAnswer: inWords(userAnswer), correctAnswer: inWords(correctAnswer) };
}

/** A report on a quiz doesn't hold the options of its questions. */
function withoutOptions({
  _id,
  questionID,
  questionTypeName,
  stem,
  categories,
}: QuestionInstance): QuestionInstance {
  return { _id, questionID, questionTypeName, stem, ...(categories && { categories }) };
}

function statisticsOf(attempt: Attempt, earlier: Attempt[]): AttemptStatistics {
  const rightOf = ({ submissions }: Attempt, level: string) =>
    submissions.filter((submission) => submission.correct && submission.level === level).length;
  // Counts only what goes beyond the best earlier attempt: 5 right now against 3 and 4 before
  // gives 1, and 2 right now gives 0. The inner 0 is needed for a first attempt, where `Math.max`
  // of nothing would be -Infinity.
  const more = (level: string) =>
    Math.max(0, rightOf(attempt, level) - Math.max(0, ...earlier.map((other) => rightOf(other, level))));
  // Equalling an earlier best isn't enough, and a streak must be at least 2 to count.
  return {
    highestStreak: attempt.topStreak > Math.max(1, ...earlier.map(({ topStreak }) => topStreak)),
    highestScore:
      attempt.correctAnswers > Math.max(0, ...earlier.map(({ correctAnswers }) => correctAnswers)),
    increasedQuestionLevels: { medium: more("medium"), hard: more("hard") },
  };
}
