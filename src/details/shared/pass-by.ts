import { onComeBack } from "../../platform/come-back";
import { sessionStore } from "../../platform/storage";
import { readAddress } from "../../runtime/address/page-address";

// A practice is begun on its details, or on the report of what has been done so far. Both show its report afterwards, so
// that a step back from there would seem to do nothing.

/** What newer browsers tell of their history. */
interface Activation {
  navigationType: string;
  entry: { index: number };
  from: { index: number; url: string | null } | null;
}

/**
 * The attempt whose report the visitor has just gone back from to this page; "" where nobody tells. The first page of a
 * visit counts for none, as one more step back would leave the site.
 */
function attemptLeft(): string {
  const { navigation } = globalThis as { navigation?: { activation?: Activation | null } };
  const { navigationType, entry, from } = navigation?.activation ?? {};
  const isStepBack = navigationType === "traverse" && entry!.index > 0 && from?.index === entry!.index + 1;
  return (isStepBack && from?.url && readAddress(from.url).parameters.testScoreID) || "";
}

const NOTE = "attemptLeft";

/** The same, for a page that was loaded again as soon as the visitor had come back to it. */
let leftBefore = sessionStore.get(NOTE);
sessionStore.remove(NOTE);

export function followStepsBack(): void {
  onComeBack(() => {
    const left = attemptLeft();
    if (left) sessionStore.set(NOTE, left);
  });
}

/** Goes one page further back if the visitor has just come from a page with the report of this attempt. */
export function passBy(attempt: string): void {
  const left = attemptLeft() || leftBefore;
  leftBefore = null;
  sessionStore.remove(NOTE);
  if (left === attempt) history.back();
}
