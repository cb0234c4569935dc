import type { AnswerRequest } from "../../assessment/attempts/answers";
import type { Member } from "../../assessment/member";

/** What a learner did in one attempt, and the service has not confirmed. */
export interface KeptAttempt {
  testScoreID: string;
  /** Missing in what an earlier version of the app has kept. */
  testID?: string;
  /** The member whose attempt it is; missing for a guest, and while nobody knows. */
  uID?: string;
  /** The attempt is a member's, though it isn't known whose. */
  isMembers?: boolean;
  /** In the order in which they were given. */
  answers: AnswerRequest[];
  /** The learner has submitted the attempt: `testScoreEnc` of that request. */
  submission?: string;
  /** The same for a quiz that its page has not submitted. Once its time is over, it is handed in as it was. */
  leftBehind?: string;
  /** When that will be, by this device's clock. An earlier version of the app has kept a quiz without it. */
  endsAt?: number;
}

/** Tells one answer from another to the same question. */
export type AnswerName = Pick<AnswerRequest, "questionInstanceID" | "userInputEnc">;

/** A later answer to a question takes the earlier one's place. */
export function withAnswer(kept: KeptAttempt, answer: AnswerRequest): KeptAttempt {
  const others = kept.answers.filter(
    ({ questionInstanceID }) => questionInstanceID !== answer.questionInstanceID,
  );
  return { ...kept, answers: [...others, answer] };
}

export function withoutAnswer(
  kept: KeptAttempt,
  { questionInstanceID, userInputEnc }: AnswerName,
): KeptAttempt {
  const isOther = (answer: AnswerRequest) =>
    answer.questionInstanceID !== questionInstanceID || answer.userInputEnc !== userInputEnc;
  return { ...kept, answers: kept.answers.filter(isOther) };
}

export const isSettled = ({ answers, submission, leftBehind }: KeptAttempt): boolean =>
  answers.length === 0 && submission === undefined && leftBehind === undefined;

/** Who uses the page now: a member by `uID`, a guest by the attempt that the service has given out. */
export interface Learner {
  uID?: string;
  testScoreID?: string;
}

/** The id under which a member's attempts are kept; a guest has none. */
export const nameOf = (member: Member | null): string | undefined => member?.uID?.toString();

/** Whether the service must have this before the learner goes on with the test. All else can be sent later. */
export const isAwaited = ({ testID }: KeptAttempt, test: string | undefined): boolean =>
  !testID || !test || testID === test;

/**
 * Guests have no name: only the service knows whose attempt it is. It also knows that of a member whom the page
 * didn't know yet, and takes nothing for it from another.
 */
export function belongsTo(kept: KeptAttempt, { uID, testScoreID }: Learner): boolean {
  const isUnnamed = kept.isMembers === true && kept.uID === undefined;
  return kept.testScoreID === testScoreID || (uID !== undefined && (kept.uID === uID || isUnnamed));
}
