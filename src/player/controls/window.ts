import { events } from "../events";
import { resizeTestpreview, resizeWindow } from "../page/frame-height";
import { readLayout } from "../page/layout";
import { closeViewModal, holdQuestion } from "../side-panel";
import { player, update } from "../store";

/** Milliseconds after which a page that unfolds has its height. */
const REST = 100;

/** Keeps the page's layout in step with its window, and its frame with what comes late: a picture, say. */
export function followWindow(): void {
  window.addEventListener("resize", () => {
    const { run, controls } = player();
    if (!run.isPreview && !run.isInPracticeWidget) events.trigger("closeScratchpad");
    const layout = readLayout();
    update({ controls: layout });
    if (layout.mobileView === controls.mobileView) return;
    // An open panel has the form of the layout before, so it closes.
    if (!document.querySelector(".diagnostic-test-modal.open")) closeViewModal();
  });

  let resting: ReturnType<typeof setTimeout> | undefined;
  new ResizeObserver(() => {
    clearTimeout(resting);
    resting = setTimeout(() => {
      holdQuestion();
      resizeTestpreview();
      resizeWindow({ noPadding: true });
    }, REST);
  }).observe(document.body);
}
