import { type AnswerRequest, forService } from "../../assessment/attempts/answers";
import type { RenderInTestCall } from "../../assessment/attempts/question-instances";
import { localStore } from "../../platform/storage";
import { base64encode } from "../../runtime/encoding";
import { getUserInfo } from "../../shell/app-state";
import { course } from "../course";
import { type EvalResult, testData } from "../record";
import { isSettled, type KeptAttempt, nameOf, withAnswer, withoutAnswer } from "./state";

// What the service has not confirmed outlives the page in the device's storage, an item for each attempt.
// Where there is no storage, or no room, the page alone holds it.

const ITEM = "unconfirmedAttempt::";

const names = (): string[] => {
  try {
    return localStore.names().filter((name) => name.startsWith(ITEM));
  } catch {
    return [];
  }
};

function read(name: string): KeptAttempt | undefined {
  try {
    const kept: KeptAttempt | null = JSON.parse(localStore.get(name) ?? "null");
    return Array.isArray(kept?.answers) ? (kept as KeptAttempt) : undefined;
  } catch {
    return undefined;
  }
}

function write(kept: KeptAttempt): void {
  const name = ITEM + kept.testScoreID;
  if (isSettled(kept)) localStore.remove(name);
  else if (!localStore.set(name, JSON.stringify(kept)))
    console.log("The attempt can't be kept on this device");
}

export const holdsKept = (): boolean => names().length > 0;
export const keptOf = (testScoreID: string): KeptAttempt | undefined => read(ITEM + testScoreID);
export const keptAttempts = (): KeptAttempt[] => names().flatMap((name) => read(name) ?? []);

/** The running attempt, with what is kept of it. */
function current(testScoreID: string): KeptAttempt {
  const kept = keptOf(testScoreID);
  const isMembers = course.userSignedIn || kept?.isMembers;
  // Once known, the owner stays: somebody else may have signed in since.
  return { testScoreID, testID: testData.testID, answers: [], ...kept, uID: kept?.uID ?? owner(), isMembers };
}

/** The member's id. In the app, the phone knows it even while the service can't be reached. */
function owner(): string | undefined {
  if (!course.userSignedIn) return undefined;
  const onPhone = assessment_configs.isApp() && getUserInfo().uID;
  return nameOf(testData.userInfo) ?? (onPhone ? String(onPhone) : undefined);
}

/** The service has told who the learner is: what was kept meanwhile is theirs. */
export function keepOwner(): void {
  const { testScoreID } = testData;
  if (keptOf(testScoreID)) write(current(testScoreID));
}

/** Keeps an answer from the moment it is given. */
export function keepAnswer(answer: AnswerRequest): void {
  if (!testData.isPreview && answer.testScoreID) {
    write(withAnswer(current(answer.testScoreID), forService({ ...answer })));
  }
}

/** The service has replied to this answer, which needn't be kept any more. */
export function releaseAnswer({ testScoreID = "", ...answer }: AnswerRequest): void {
  const kept = keptOf(testScoreID);
  if (kept) write(withoutAnswer(kept, answer));
}

/** The same for the answer that travelled with the request for a question. */
export function releaseCarried({ testScoreID, evalResult }: RenderInTestCall): void {
  const { questionInstanceID, userInput } = (evalResult ?? {}) as EvalResult;
  if (userInput !== undefined) {
    releaseAnswer({ testScoreID, questionInstanceID, userInputEnc: base64encode(userInput) });
  }
}

/** Keeps a quiz as it stands, should nobody go on with it before it `endsAt`. */
export function keepLeftBehind(testScoreID: string, testScoreEnc: string, endsAt: number): void {
  write({ ...current(testScoreID), leftBehind: testScoreEnc, endsAt });
}

/** Nobody hands this quiz in for its learner any more. Answers that haven't arrived stay kept. */
export function releaseLeftBehind(kept: KeptAttempt): void {
  write({ ...kept, leftBehind: undefined, endsAt: undefined });
}

export function keepSubmission(testScoreID: string, testScoreEnc: string): void {
  write({ ...current(testScoreID), submission: testScoreEnc });
}

/** The attempt is over. */
export function releaseAttempt(testScoreID: string): void {
  write({ testScoreID, answers: [] });
}
