import { events } from "../events";
import { readLayout } from "../page/layout";
import { closeViewModal } from "../side-panel";
import { player, update } from "../store";

/** Keeps the page's layout in step with its window. */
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
}
