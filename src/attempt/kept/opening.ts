import type { AnswerRequest } from "../../assessment/attempts/answers";
import { type StartCall, startTest as start } from "../../assessment/attempts/tests";
import { type Member, memberHere } from "../../assessment/member";
import { loadLate } from "../../platform/late-code";
import { nameOf } from "./state";
import { holdsKept } from "./store";

// Few pages have anything to deliver: the code for it comes with what was kept.
const late = () => loadLate(() => import("./deliver"));

/** The app opens for a member: what an earlier page kept for them is sent. */
export async function deliverOnOpening(member: Member): Promise<void> {
  // What can't be sent now stays kept.
  if (holdsKept()) await late().then(({ deliverKept }) => deliverKept({ uID: nameOf(member) }), console.log);
}

/** Milliseconds. */
const PATIENCE = 2000;

/** Sends what was kept before a page shows scores, which it may change. The page doesn't wait long for that. */
export async function deliverBeforeScores(): Promise<void> {
  if (!holdsKept()) return;
  const sent = memberHere().then((member) => member && deliverOnOpening(member));
  await Promise.race([sent, new Promise((end) => setTimeout(end, PATIENCE))]);
}

/**
 * Sends what was kept of an attempt that the service has just given out: it alone knows whose a guest's is.
 * False when there is no network for it.
 */
export const deliverAttempt = (testScoreID: string): Promise<boolean> =>
  late().then(
    ({ deliverKept }) => deliverKept({ testScoreID }),
    () => true,
  );

/** Sends an answer in the background, ahead of the attempt that holds it. */
export const sendAhead = (answer: AnswerRequest): Promise<void> =>
  late().then(({ deliverAhead }) => deliverAhead(answer), console.log);

/** Tells a learner whose other device was faster. Ends in any case. */
export const tellOvertaken = (): Promise<void> => late().then(({ tell }) => tell("overtaken"), console.log);

/** Starts an attempt, or takes up the open one, once the service has got what was kept of it. */
export function startTest(call: StartCall): void {
  if (!holdsKept()) start(call);
  else
    late().then(
      ({ startDelivered }) => startDelivered(call),
      () => start(call),
    );
}
