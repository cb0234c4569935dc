import type { Member } from "../../assessment/member";
import * as tests from "../../assessment/tests";
import { testData } from "../record";
import { nameOf } from "./state";
import { holdsKept, keptOf } from "./store";

// Few pages have anything to deliver: the code for it comes with what was kept.

/** The app opens for a member: what an earlier page kept for them is sent. */
export function deliverOnOpening(member: Member): void {
  // Whatever fails here stays kept.
  if (holdsKept()) import("./deliver").then((late) => late.deliverKept({ uID: nameOf(member) }), console.log);
}

/**
 * Sends what was kept of an attempt that the service has just given out: it alone knows whose a guest's is.
 * False when there is no network for it.
 */
export const deliverAttempt = (testScoreID: string): Promise<boolean> =>
  import("./deliver").then(
    (late) => late.deliverKept({ testScoreID }),
    () => true,
  );

/** Starts an attempt, or takes up the open one, once the service has got what was kept of it. */
export function startTest(call: tests.StartCall): void {
  if (!holdsKept()) {
    tests.startTest(call);
    return;
  }
  import("./deliver").then(
    (late) => startLater(call, late),
    () => tests.startTest(call),
  );
}

async function startLater(call: tests.StartCall, late: typeof import("./deliver")): Promise<void> {
  if (!(await late.deliverBeforeStart(testData.testScoreID))) {
    call.networkIssue?.();
    return;
  }
  tests.startTest({
    ...call,
    async success(started) {
      const { _id: testScoreID } = started.testScore;
      // The next reply shows the attempt with its answers.
      if (!keptOf(testScoreID)) call.success?.(started);
      else if (await deliverAttempt(testScoreID)) tests.startTest(call);
      else call.networkIssue?.();
    },
  });
}
