import { type Arrival, submitAnswerLate, submitTestLate } from "../../assessment/late-submissions";
import { askForMember, type Member } from "../../assessment/member";
import { type StartCall, startTest } from "../../assessment/tests";
import { showMessage } from "../../shell/notices/message";
import { testData } from "../record";
import { view } from "../view";
import { belongsTo, isAwaited, type KeptAttempt, type Learner, nameOf } from "./state";
import { keptAttempts, keptOf, releaseAnswer, releaseAttempt } from "./store";

/** What a learner should know of a delivery. */
type News = "refused" | "handedIn";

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
  const { testScoreID, answers, submission, leftBehind } = kept;
  const outcomes: (Arrival | News)[] = [];
  for (const answer of answers) {
    const arrival = await submitAnswerLate(answer);
    outcomes.push(arrival);
    if (arrival === "notNow" || arrival === "offline") return outcomes;
    // An answer that failed stays kept and is sent again next time, unless the attempt takes it along.
    if (arrival !== "failed") releaseAnswer(answer);
  }
  const end = submission ?? leftBehind;
  if (end === undefined) return outcomes;
  const arrival = await submitTestLate(testScoreID, end);
  if (arrival === "taken" || arrival === "refused") releaseAttempt(testScoreID);
  const isNews = arrival === "taken" && submission === undefined;
  return [...outcomes, arrival, ...(isNews ? (["handedIn"] as const) : [])];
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
};

const tell = (news: News): Promise<void> =>
  new Promise((dismiss) => showMessage(messages[news], { dismiss }));

/** Starts an attempt once the service has got what was kept of its test. The rest follows behind. */
export async function startDelivered(call: StartCall): Promise<void> {
  const test = call.testId || undefined;
  const isFirst = (kept: KeptAttempt) => isAwaited(kept, test);
  const learner = await currentLearner();
  if (!(await deliverKept(learner, isFirst))) {
    call.networkIssue?.();
    return;
  }
  startTest({
    ...call,
    async success(started) {
      const { _id: testScoreID } = started.testScore;
      const kept = keptOf(testScoreID);
      // Only this reply tells that the kept answers are the learner's. They are sent, and the start is repeated, so that
      // the attempt comes with them.
      if (kept && !belongsTo(kept, learner)) {
        if (await deliverKept({ testScoreID })) startTest(call);
        else call.networkIssue?.();
        return;
      }
      call.success?.(started);
      // Not during a quiz: a message about what was sent would cover it while its clock runs.
      if (view().getTestType() !== "quiz") deliverKept(learner, (other) => !isFirst(other));
    },
  });
}

async function currentLearner(): Promise<Learner> {
  const member = await new Promise<Member | null>((resolve) => askForMember(resolve, () => resolve(null)));
  // The page may have taken an attempt already, which a guest is known by.
  return { uID: nameOf(member), testScoreID: testData.testScoreID };
}
