import { MAKER } from "../../assessment/owner";
import { conceptHandle } from "../../runtime/address/concept-handle";
import type { Collection } from "../requests";

/** A concept's practice as the player's address names it. */
export interface PracticeRoute {
  branch: string;
  handle: string;
  /** Parameters that name the collection, each as "&name=value"; "" outside the maker's collections. */
  collection: string;
  /** The parameter that tells whether the report may lead on to another concept; "" leaves that to the report. */
  nextPractice: string;
}

export function collectionParameters(collection?: Collection | null): string {
  if (Number(collection?.collectionCreatorID) !== MAKER) return "";
  const { collectionHandle, conceptCollectionAbsoluteHandle } = collection!;
  const concept = conceptHandle(collectionHandle, conceptCollectionAbsoluteHandle);
  return `&collectionHandle=${collectionHandle}&collectionCreatorID=${MAKER}&conceptCollectionHandle=${concept}`;
}

/** Starts the concept's memory boost in place of its practice. */
export const boostParameters = (encodedId: string): string => `&spractice=true&seid=${encodedId}`;

/** The practice in the window of its concept's page. */
export function playerAddress(
  route: PracticeRoute,
  { boost = "", restarts = false, back }: { boost?: string; restarts?: boolean; back: string },
): string {
  const restart = restarts ? "&restartPractice=true" : "";
  return `${practice("view", route)}${boost}${route.nextPractice}${restart}&referrer=practice_badge&ep=${encodeURIComponent(back)}`;
}

/**
 * The page in the widget: the practice, or its report for a learner who has reached the goal and has no memory boost
 * due.
 */
export function widgetAddress(
  route: PracticeRoute,
  { isGoalMet, boost, launch }: { isGoalMet: boolean; boost: string; launch(): number },
): string {
  const inWidget = "&referrer=practice_badge&fromPracticeWidget=true";
  const { nextPractice } = route;
  // The changing number makes the frame load the page again.
  if (!isGoalMet) return `${practice("view", route)}${nextPractice}${inWidget}${boost}&repeat=${launch()}`;
  return `${practice(boost ? "view" : "detail", route)}${boost}${nextPractice}${inWidget}`;
}

const practice = (page: "view" | "detail", { branch, handle, collection }: PracticeRoute) =>
  `/assessment/ui/?test/${page}/practice/${branch}/${handle}${collection}`;
