import { type Arrival, submitAnswerLate, submitTestLate } from "../../assessment/late-submissions";
import { askForMember, type Member } from "../../assessment/member";
import { type StartCall, startTest } from "../../assessment/tests";
import { showMessage } from "../../shell/notices/message";
import { testData } from "../record";
import { belongsTo, type KeptAttempt, type Learner, nameOf } from "./state";
import { keptAttempts, keptOf, releaseAnswer, releaseAttempt } from "./store";

/**
 * Sends what earlier pages kept of the learner's attempts: answers in their order, then the submission.
 * False when there is no network for it.
 */
export async function deliverKept(learner: Learner): Promise<boolean> {
  const arrivals: Arrival[] = [];
  for (const kept of keptAttempts()) {
    if (belongsTo(kept, learner)) arrivals.push(...(await deliver(kept)));
    if (arrivals.includes("offline")) break;
  }
  if (arrivals.includes("refused")) tellOfRefusal();
  return !arrivals.includes("offline");
}

/** Stops at the first thing that has to wait: what follows it would come too early. */
async function deliver({ testScoreID, answers, submission }: KeptAttempt): Promise<Arrival[]> {
  const arrivals: Arrival[] = [];
  const isDone = (arrival: Arrival) => {
    arrivals.push(arrival);
    return arrival === "taken" || arrival === "refused";
  };
  for (const answer of answers) {
    if (!isDone(await submitAnswerLate(answer))) return arrivals;
    releaseAnswer(answer);
  }
  if (submission !== undefined && isDone(await submitTestLate(testScoreID, submission))) {
    releaseAttempt(testScoreID);
  }
  return arrivals;
}

function tellOfRefusal(): void {
  showMessage({
    title: "Some answers came too late",
    body: "We could not add the last answers of an earlier practice. It may have been handed in already, or is no longer available.",
  });
}

export async function startDelivered(call: StartCall): Promise<void> {
  const member = await new Promise<Member | null>((resolve) => askForMember(resolve, () => resolve(null)));
  // The page may have had an attempt already.
  if (!(await deliverKept({ uID: nameOf(member), testScoreID: testData.testScoreID }))) {
    call.networkIssue?.();
    return;
  }
  startTest({
    ...call,
    async success(started) {
      const { _id: testScoreID } = started.testScore;
      if (!keptOf(testScoreID)) call.success?.(started);
      // The next reply shows the attempt with its answers.
      else if (await deliverKept({ testScoreID })) startTest(call);
      else call.networkIssue?.();
    },
  });
}
