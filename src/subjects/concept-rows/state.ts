import type { PointsAndAwards } from "../../assessment/records";

/** A line of a concept list, whichever list it stands in. */
export interface ConceptRow {
  name: string;
  /** The address of the concept's practice; without it, the row is no link. */
  address?: string;
  /** The learner's best score in percent, above 100 for whoever went on past the goal. None before the first try. */
  best?: number;
  /** The same concept as in the line above, in another collection. */
  isRepeated?: boolean;
  /** Only a group has rows, and may have none. */
  rows?: ConceptRow[];
}

/** A best score in percent; the service writes its numbers as digits, too. */
export function bestScore(points?: PointsAndAwards): number | undefined {
  const [correct, goal] = [points?.correctAnswers, points?.goal].map((count) =>
    Number.parseInt(String(count), 10),
  );
  const percent = Math.round((correct! / goal!) * 100);
  // Without a goal there is no score.
  return Number.isFinite(percent) ? percent : undefined;
}

/** The name under which a best score is asked for: a concept has others in each collection. */
export const scoreName = (encodedID: string, collectionHandle = "") =>
  [encodedID, collectionHandle].filter(Boolean).join(":");
