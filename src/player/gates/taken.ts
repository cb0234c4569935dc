import type { SubmittedTest } from "../../assessment/tests";
import { openLayer } from "../../platform/layers";
import { player, update } from "../store";
import { loadPracticeHome } from "../ways-out";

/** A review was taken to its end: its learner sees how it went, and when the next one is due. */
export function showTaken(submitted?: SubmittedTest): void {
  const { testScore, schedule } = submitted ?? {};
  if (!testScore || !schedule) return;
  update({ gates: { taken: { testScore, schedule } }, screen: { page: "spacedPracticeCompletionPage" } });
  aroundFrame()?.reviewTaken?.(player().run.testId);
}

/** The page that lists the reviews, or whichever opened this one in a frame. */
function aroundFrame() {
  try {
    return (window.parent as typeof globalThis & Window).ae?.views.tv;
  } catch {
    // A page of another site.
    return undefined;
  }
}

export function leaveReview(event: Event): void {
  event.preventDefault();
  if (window === window.parent) loadPracticeHome();
  else aroundFrame()?.closeSpacedPracticeModal?.();
}

export function openReview(testId: string, spFor = ""): void {
  if (!testId) return;
  update({ gates: { review: { testId, spFor } }, screen: { page: null } });
  openLayer({ isOpen: () => player().gates.review !== null, goBack: closeReview });
}

export function closeReview(): void {
  if (player().gates.review) update({ gates: { review: null }, screen: { page: "container" } });
}
