import { getAttempts, getSummary } from "../../assessment/attempts";
import { getTest } from "../../assessment/attempts/tests";
import type { TestScore } from "../../assessment/records";
import { lastTries, type Try } from "../../components/tries";

const MOST_TRIES = 5;

type Wanted = Partial<
  Record<"testId" | "eids" | "studentID" | "groupID" | "impersonateMemberID" | "testOwnerID", string>
>;

/** The last tries at a test, or at the one that was practised last for some concepts. */
export async function findTries(wanted: Wanted): Promise<Try[]> {
  const { studentID, groupID } = wanted;
  const testId = wanted.testId || (await testOfConcepts(wanted));
  if (!testId) return [];
  const [{ testScores }] = await Promise.all([
    getAttempts({ testId, studentID, groupID }),
    getTest({ testId }),
  ]);
  return triesIn(testScores);
}

/** A duration of 0 is left out: here, the date says more. */
export const triesIn = (attempts: TestScore[]): Try[] =>
  lastTries(attempts, MOST_TRIES).map((attempt) => ({ ...attempt, duration: 0 }));

async function testOfConcepts({ testId, ...wanted }: Wanted): Promise<string | undefined> {
  if (!wanted.eids) return undefined;
  const { summary } = await getSummary({ testOwnerID: "", impersonateMemberID: "", ...wanted, testId: "" });
  return summary.latestScore?.testID;
}
