import { getAttempt } from "../../assessment/attempts";
import { type AnswerRequest, forService } from "../../assessment/attempts/answers";
import { type Arrival, submitAnswerLate, submitTestLate } from "../../assessment/attempts/late-submissions";
import { usualQuizTime } from "../../assessment/attempts/quiz-time";
import { type StartCall, type StartedTest, startTest } from "../../assessment/attempts/tests";
import { askForMember, type Member } from "../../assessment/member";
import { showMessage } from "../../shell/notices/message";
import { isAdaptive } from "../course";
import { policyValue } from "../policies";
import { testData } from "../record";
import { attemptNamed } from "../record/attempt";
import { view } from "../view";
import { belongsTo, isAwaited, type KeptAttempt, type Learner, nameOf, withAnswer } from "./state";
import { keptAttempts, keptOf, releaseAnswer, releaseAttempt, releaseLeftBehind } from "./store";

/** What a learner should know of a delivery. */
type News = "refused" | "handedIn" | "overtaken";

/**
 * Sends what earlier pages kept of the learner's attempts: answers in their order, then the submission.
 * Ends once the learner has read what there is to say; false when there is no network for it.
 */
export async function deliverKept(
  learner: Learner,
  isMeant: (kept: KeptAttempt) => boolean = () => true,
): Promise<boolean> {
  const outcomes: (Arrival | News)[] = [];
  for (const kept of keptAttempts()) {
    if (isMeant(kept) && belongsTo(kept, learner)) outcomes.push(...(await deliver(kept)));
    if (outcomes.includes("offline")) break;
  }
  if (outcomes.includes("refused")) await tell("refused");
  else if (outcomes.includes("handedIn")) await tell("handedIn");
  return !outcomes.includes("offline");
}

/**
 * Sends what was kept of one attempt, in order. It stops at the first thing that has to wait, since what follows may
 * not arrive before it.
 */
async function deliver(kept: KeptAttempt): Promise<(Arrival | News)[]> {
  const { testScoreID, answers, submission } = kept;
  const outcomes: (Arrival | News)[] = [];
  for (const answer of answers) {
    const arrival = await submitAnswerLate(answer);
    outcomes.push(arrival);
    if (arrival === "notNow" || arrival === "offline") return outcomes;
    // An answer that failed stays kept and is sent again next time, unless the attempt takes it along.
    if (arrival !== "failed") releaseAnswer(answer);
  }
  const end = submission ?? (await endOfQuiz(kept));
  if (end === undefined) return outcomes;
  const arrival = await submitTestLate(testScoreID, end);
  if (arrival === "taken" || arrival === "refused") releaseAttempt(testScoreID);
  const isNews = arrival === "taken" && submission === undefined;
  return [...outcomes, arrival, ...(isNews ? (["handedIn"] as const) : [])];
}

/**
 * Sends an answer of the running attempt, after those before it that haven't arrived. Nobody hears of a failure: the
 * attempt takes all of them along when it is submitted.
 */
export async function deliverAhead(latest: AnswerRequest): Promise<void> {
  const { testScoreID } = latest;
  if (!testScoreID || testData.isPreview) return;
  // A full device has kept nothing, not even this answer.
  const kept = keptOf(testScoreID) ?? { testScoreID, answers: [] };
  for (const answer of withAnswer(kept, forService({ ...latest })).answers) {
    const arrival = await submitAnswerLate(answer, { hasFallback: true });
    if (arrival === "notNow" || arrival === "offline") return;
    if (arrival === "taken") releaseAnswer(answer);
  }
}

/**
 * How to hand in a quiz that was left: once its time is over, and unless another device has done it. Until then, its
 * learner can go on with it.
 */
async function endOfQuiz({ testScoreID, leftBehind, endsAt }: KeptAttempt): Promise<string | undefined> {
  if (leftBehind === undefined) return undefined;
  let end = endsAt;
  try {
    const { testScore } = await getAttempt({ testScoreId: testScoreID, isOpen: true });
    const { created = "", policies, questionsCount = 0, submitted } = testScore;
    if (submitted) {
      releaseAttempt(testScoreID);
      return undefined;
    }
    const seconds = Number(policyValue(policies, "timelimit")) || usualQuizTime(questionsCount);
    end ??= Date.parse(created) + seconds * 1000;
  } catch {
    // The device may know the end by itself.
  }
  return end !== undefined && end <= Date.now() ? leftBehind : undefined;
}

const messages: Record<News, { title: string; body: string }> = {
  refused: {
    title: "Some answers came too late",
    body: "We could not add the last answers of an earlier practice. It may have been handed in already, or is no longer available.",
  },
  handedIn: {
    title: "Your last quiz is handed in",
    body: "You left it before its end. The answers that you had given count.",
  },
  overtaken: {
    title: "Some answers came too late",
    body: "This quiz was open on another device, too. What was answered or handed in there first counts.",
  },
};

export const tell = (news: News): Promise<void> =>
  new Promise((dismiss) => showMessage(messages[news], { dismiss }));

/** Starts an attempt once the service has got what was kept of its test. The rest follows behind. */
export async function startDelivered(call: StartCall): Promise<void> {
  const isFirst = (kept: KeptAttempt) => isAwaited(kept, call.testId || undefined);
  const learner = await currentLearner();
  if (!(await maySend(call, learner, isFirst))) return;
  startTest({
    ...call,
    async success(started) {
      const { _id: testScoreID } = started.testScore;
      const kept = keptOf(testScoreID);
      // Only this reply may tell that the kept answers are the learner's, or the service had a fault when they were sent.
      // They are sent now, and the start is repeated, so that the attempt comes with them.
      if (kept && (!belongsTo(kept, learner) || kept.answers.length > 0)) {
        if (await maySend(call, { testScoreID })) startTest(call);
        return;
      }
      call.success?.(started);
      if (!testData.isPreview) letGoOfEarlierTries(started, learner);
      // Not during a quiz: a message about what was sent would cover it while its clock runs.
      if (view().getTestType() !== "quiz") deliverKept(learner, (other) => !isFirst(other));
    },
  });
}

/**
 * Where the service has begun another try, one that was left must not be handed in after it. Nor is it handed in now:
 * another tab may still be working on it.
 */
function letGoOfEarlierTries({ test, testScore }: StartedTest, learner: Learner): void {
  for (const kept of keptAttempts()) {
    const isEarlier = kept.testID === test._id && kept.testScoreID !== testScore._id;
    if (isEarlier && belongsTo(kept, learner)) releaseLeftBehind(kept);
  }
}

/** Delivers what has to arrive before a start, and tells whether the start may then be sent. */
async function maySend(
  call: StartCall,
  learner: Learner,
  isMeant?: (kept: KeptAttempt) => boolean,
): Promise<boolean> {
  const ending = keptAttempts().find(
    (kept) => kept.testID === call.testId && belongsTo(kept, learner) && (kept.submission ?? kept.leftBehind),
  );
  if (!(await deliverKept(learner, isMeant))) {
    call.networkIssue?.();
    return false;
  }
  const isHandedIn = ending !== undefined && !keptOf(ending.testScoreID);
  // An adaptive practice goes on after its report, and a memory boost has none.
  if (!isHandedIn || isAdaptive() || view().getTestType() === "spaced practice") return true;
  // The learner has come back to this attempt, and not for another try, which might be the last.
  attemptNamed(ending.testScoreID);
  view().showCompletionPage();
  return false;
}

async function currentLearner(): Promise<Learner> {
  const member = await new Promise<Member | null>((resolve) => askForMember(resolve, () => resolve(null)));
  // The page may have taken an attempt already, which a guest is known by.
  return { uID: nameOf(member), testScoreID: testData.testScoreID };
}
