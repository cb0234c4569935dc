import type { GradedAnswer } from "../../assessment/attempts/answers";
import type { AnswerResult, PointsAndAwards, TestScore } from "../../assessment/records";
import { isOn, policyValue } from "../policies";
import { ATTEMPT_STATUS_CODES, type EvalResult, type TestData, testData, write } from "./test-data";

/** The submission that the next answer fills. */
export const submissionOpened = (submission: TestData["submission"]): void => write({ submission });

/** The learner has given an answer; nobody has graded it yet. */
export const answerGiven = (): void => write({ evalResult: null });

/** The answer completes the goal: the service must record it, and the next question may say that it was right. */
export const goalReached = (): void => write({ evalResult: { ...testData.evalResult, correct: true } });

/** The device has graded the answer: it waits for the request for the next question. */
export const answerHeld = (): void => write({ evalResult: answerToCarry(testData.submission) });

/**
 * Corrects the sequence of the practice widget's first answer, which was recorded one too low. One that completed the goal
 * was posted by itself, and has none here.
 */
export function sequenceMended(): void {
  const { evalResult, sequence } = testData;
  if (evalResult?.sequence !== undefined) evalResult.sequence += 1;
  write({ sequence: sequence + 1 });
}

/** Fills in which question the submission answers. */
export function nameSubmission(questionInstanceID: string | undefined): TestData["submission"] {
  const { submission, sequence, questionID, difficultyLevel, pointsAndAwards } = testData;
  submission.level = difficultyLevel;
  submission.pointsAndAwards = pointsAndAwards;
  submission.sequence ||= sequence;
  submission.questionInstanceID ||= questionInstanceID;
  submission.questionID ||= questionID;
  return submission;
}

/**
 * Records a graded answer in the attempt, its progress and its submission, all in place, for others hold
 * on to them. Without a result nothing is recorded, and the service must do it: that of an adaptive attempt
 * whose `goal` is unknown, and the answer that `completes` it.
 */
export function recordAnswer(
  { userData, evalResponse, submission = {}, testScoreObj: attempt = { _id: "" } }: GradedAnswer,
  terms: { goal?: number; showVerdict?: boolean },
): { result?: AnswerResult; completes?: boolean } {
  const policy = (name: string) => policyValue(attempt.policies, name);
  const adaptive = isOn(policy("adaptive"));
  const firstOnly = policy("record_first_attempt_for_question");
  const correct = evalResponse.correct || false;
  const progress = submission.pointsAndAwards;

  if (adaptive && terms.goal === undefined) return {};
  if (progress && adaptive && completesAttempt(progress, correct, terms.goal!, attempt)) {
    return { completes: true };
  }

  const repeated = submission.answered || false;
  const { streak, topStreak } = streakAfter(attempt, correct, !repeated && isOn(firstOnly));
  const result: AnswerResult = { points: 0 };
  if (progress) {
    progress.points = progress.points || 0;
    if (correct) progress.correctAnswers = (progress.correctAnswers || 0) + 1;
    if (adaptive && progress.status === ATTEMPT_STATUS_CODES.PAUSED) {
      progress.status = ATTEMPT_STATUS_CODES.IN_PROGRESS;
    }
    result.pointsAndAwards = progress;
  }
  if (isOn(policy("immediate_evaluation")) || terms.showVerdict) Object.assign(result, evalResponse);
  Object.assign(result, {
    submitStatus: correct,
    correctAnswer: evalResponse.correctAnswer,
    streak,
    topStreak,
  });
  userData.withAnswer = true;

  if (!repeated || firstOnly !== true) {
    Object.assign(submission, {
      answered: true,
      timeSpent: userData.timeSpent,
      userInput: userData.userInput,
      correct: evalResponse.correct,
      userAnswer: evalResponse.userAnswer,
      correctAnswer: evalResponse.correctAnswer,
      evalAnswers: evalResponse.evalAnswers,
    });
    if (adaptive) submission.submitAnswerWhileRender = true;
  }
  if (adaptive) result.submitAnswerWhileRender = true;
  if (isOn(policy("enable_feedback")) && evalResponse.feedback?.length) {
    submission.feedback = evalResponse.feedback;
  }
  Object.assign(attempt, { streak, topStreak });
  return { result };
}

function completesAttempt(
  { status, correctAnswers = 0 }: PointsAndAwards,
  correct: boolean,
  goal: number,
  { questionsCount }: TestScore,
): boolean {
  if (status === ATTEMPT_STATUS_CODES.COMPLETED) return false;
  const reached = correctAnswers + Number(correct);
  return reached >= goal || (Boolean(questionsCount) && reached >= questionsCount!);
}

function streakAfter({ streak = 0, topStreak = 0 }: TestScore, correct: boolean, counts: boolean) {
  if (!counts) return { streak, topStreak };
  if (!correct) return { streak: 0, topStreak };
  const longer = streak + 1;
  return { streak: longer, topStreak: longer >= 2 ? Math.max(topStreak, longer) : topStreak };
}

/** The answer as the next question's request carries it. */
function answerToCarry(submission: GradedAnswer["submission"] & object): EvalResult {
  const { timeSpent, userInput, correct, userAnswer, correctAnswer } = submission;
  const { questionInstanceID, sequence, feedback, submitAnswerWhileRender } = submission;
  return {
    timeSpent,
    userInput,
    correct,
    userAnswer,
    correctAnswer,
    questionInstanceID,
    sequence,
    ...(feedback && { feedback }),
    submitAnswerWhileRender,
  };
}
