import { onComeBack } from "../../platform/come-back";
import { sessionStore } from "../../platform/storage";
import { readAddress } from "../../runtime/address/page-address";

// A practice is begun on its details, or on the report of what has been done so far. Both show its report afterwards, so
// that a step back from there would seem to do nothing.

/** What newer browsers tell of their history. */
interface History {
  activation: { navigationType: string; from: { index: number; url: string | null } | null } | null;
  /** Unlike the entry in `activation`, it still has its place after the page has put its address in order. */
  currentEntry: { index: number } | null;
}

const { navigation } = globalThis as { navigation?: Partial<History> };

/**
 * The attempt whose report the visitor has just gone back from to this page; "" where nobody tells. The first page of a
 * visit counts for none, as one more step back would leave the site.
 */
function attemptLeft(): string {
  const { navigationType, from } = navigation?.activation ?? {};
  const index = navigation?.currentEntry?.index ?? 0;
  const isStepBack = navigationType === "traverse" && index > 0 && from?.index === index + 1;
  return (isStepBack && from.url && readAddress(from.url).parameters.testScoreID) || "";
}

const NOTE = "attemptLeft";

/** The same, for a page that is loaded again as soon as the visitor has come back to it. */
let leftBefore = navigation?.activation?.navigationType === "reload" ? sessionStore.get(NOTE) : null;
sessionStore.remove(NOTE);

export function followStepsBack(): void {
  // Written after every step, so that a later reload finds nothing of an earlier one.
  onComeBack(() => sessionStore.set(NOTE, attemptLeft()));
}

/** Goes one page further back if the visitor has just come from a page with the report of this attempt. */
export function passBy(attempt: string): void {
  const left = attemptLeft() || leftBefore;
  leftBefore = null;
  sessionStore.remove(NOTE);
  if (left === attempt) history.back();
}
