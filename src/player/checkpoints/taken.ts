import type { SubmittedTest } from "../../assessment/attempts/tests";
import { openLayer } from "../../platform/windows/layers";
import { player, update } from "../store";
import { loadPracticeHome } from "../ways-out";

/** A review was taken to its end: its learner sees how it went, and when the next one is due. */
export function showTaken(submitted?: SubmittedTest): void {
  if (!submitted) return;
  update({
    checkpoints: { taken: submitted },
    screen: { page: "spacedPracticeCompletionPage" },
  });
  aroundFrame()?.reviewTaken?.(player().run.testId);
}

/** The player's view on the page that frames this one. */
function aroundFrame() {
  try {
    return (window.parent as typeof globalThis & Window).ae?.views.tv;
  } catch {
    // The page around this one is of another site.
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
  update({ checkpoints: { review: { testId, spFor } }, screen: { page: null } });
  openLayer({ isOpen: () => player().checkpoints.review !== null, goBack: closeReview });
}

export function closeReview(): void {
  if (player().checkpoints.review) update({ checkpoints: { review: null }, screen: { page: "container" } });
}
