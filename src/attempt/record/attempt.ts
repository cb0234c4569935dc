import type { StartedTest } from "../../assessment/attempts/tests";
import type { Member } from "../../assessment/member";
import { getModalityType } from "../../runtime/address/addresses";
import { policyValue } from "../policies";
import { type TestData, testData, write } from "./test-data";

/** The page was opened from `referrer`; nothing of a preview is recorded. */
export const pageOpened = (isPreview: boolean, referrer: string): void => write({ isPreview, referrer });

export const memberKnown = (userInfo: Member | null): void => write({ userInfo });

export const visitorKnown = (userSignedIn: boolean | undefined): void => write({ userSignedIn });

export const testFound = (artifactID: TestData["artifactID"] = ""): void => write({ artifactID });

export const attemptWanted = (contextEID: string): void => write({ contextEID, practiceSubmitted: false });

/** The service has started the attempt, or taken it up again; `now` is the player's clock. */
export function attemptStarted({ test, testScore }: StartedTest, now: number): void {
  const testType = test.testType?.name ?? "";
  const policies = testScore.policies ?? [];
  const progress = testScore.pointsAndAwards;
  const timeLimit = policies.find(({ name }) => name === "timelimit");
  const seconds = Number.parseInt(String(timeLimit?.value), 10) || 0;
  write({
    testID: test._id,
    testScoreID: testScore._id,
    testScoreObj: testScore,
    testType,
    modalityType: getModalityType(testType),
    encodedIDs: (test.encodedIDs ?? []).join(","),
    noQuestions: testScore.questionsCount ?? 0,
    immediate_evaluation: policyValue(policies, "immediate_evaluation"),
    enable_feedback: policyValue(policies, "enable_feedback"),
    ...(progress?.activityID && { activityID: progress.activityID, pointsAndAwards: progress }),
    ...(test.wrongQTimeSpent && { wrongQTimeSpent: test.wrongQTimeSpent }),
    ...(timeLimit && { timeAvailable: seconds, lastTime: seconds || now }),
  });
}

/** A guided practice is opened; it has no attempt to start. */
export const singleWanted = (testID: string, contextEID: string): void => write({ testID, contextEID });

/** Its first question names the attempt. */
export const attemptNamed = (testScoreID: string): void => write({ testScoreID });

/** The summer challenge has a goal of its own. */
export function goalSet(goal: number): void {
  const { pointsAndAwards } = testData;
  if (pointsAndAwards) pointsAndAwards.goal = goal;
}

/** The learner begins anew: the last answer belongs to the attempt before. */
export const answersForgotten = (): void => write({ submission: {}, evalData: null, evalResult: null });

/** The time of the next answer counts from now, by the player's clock. */
export const clockRead = (lastTime: number): void => write({ lastTime });

/** The learner is at the question of this sequence, or about to be. */
export const movedTo = (sequence: number): void => write({ sequence });

export const submissionLeft = (): void => write({ practiceSubmitted: true });

/** The score is in percent. */
export const submissionScored = (testScore: number): void => write({ testScore });

/** Takes a submission into the attempt, which carries it to the service in the end. */
export function keepInRecord(submission: TestData["submission"]): void {
  const attempt = testData.testScoreObj;
  if (!attempt || submission.sequence === undefined) return;
  attempt.submissions ??= [];
  if (!attempt.submissions.includes(submission)) attempt.submissions.push(submission);
}
