import type { TestScore } from "../../assessment/records";
import { outcomeOf } from "../../components/outcome";
import { turnInWork, type UpdatedConcept } from "../../content/turn-in";

interface Assigned {
  artifactID: string | number;
  modalityID?: string | number | null;
  /** Percent. */
  score: number;
  testScoreID?: string;
  /** Practices and quizzes have one; other resources are only marked as done. */
  testScore?: TestScore;
}

/** What the service did with each assignment, a list for each of its replies. */
type Replies = UpdatedConcept[][];

export async function turnInResource({ artifactID, modalityID }: Assigned): Promise<Replies> {
  const { collection } = globalThis.js_collection_data ?? {};
  const collectionContexts =
    collection && contextOf(modalityID, collection.descendantCollection?.handle, collection.creatorID);
  return [await turnInWork({ artifactID, ...(collectionContexts && { collectionContexts }) })];
}

export function turnInAttempt(assigned: Assigned): Promise<Replies> {
  return assigned.testScore?.test?.testType?.name === "quiz"
    ? turnInQuiz(assigned)
    : turnInPractice(assigned);
}

async function turnInQuiz({ artifactID, score, testScoreID }: Assigned): Promise<Replies> {
  return [await turnInWork({ artifactID, score, ...(testScoreID && { testScoreID }) })];
}

/** Hands the score in twice: for the concept, which learners also study by themselves, and then for the practice. */
async function turnInPractice({ artifactID, score, testScore }: Assigned): Promise<Replies> {
  const { encodedIDs, collectionHandle, collectionCreatorID, pointsAndAwards, _id } = testScore ?? {};
  const context = contextOf(encodedIDs?.[0], collectionHandle, collectionCreatorID);
  const attempt = pointsAndAwards?.testScoreID || _id;
  const first = await outcomeOf(
    turnInWork({ score, ...(attempt && { testScoreID: attempt }), ...(context && { concepts: context }) }),
  );
  // The service may refuse the concept and still take the practice.
  if ("failure" in first && first.failure.reason === "lost") throw first.failure;
  const updated = "payload" in first ? first.payload : [];
  const testScoreID = updated[1]?.testScoreID || attempt;
  const second = await turnInWork({
    artifactID,
    score: updated[0]?.score || score,
    ...(testScoreID && { testScoreID }),
    ...(context && { collectionContexts: context }),
  });
  return [updated, second];
}

/** The concept, with the collection in which it was opened, if any. */
const contextOf = (id: unknown, collectionHandle?: string, creatorID?: string | number): string =>
  id && collectionHandle ? `${id}||${collectionHandle}|${creatorID ?? ""}` : String(id ?? "");
