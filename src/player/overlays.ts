import { closeImprove } from "./improve/actions";
import { removeKeyQuestionAnim } from "./key-question";
import { closeSkillBubble } from "./progress/taps";
import { closeViewModal } from "./side-panel";
import { update } from "./store";

/** Leaves nothing over the question, nor beside it: called by whatever takes its place, or its learner's attention. */
export function closeOverlays(): void {
  closeViewModal();
  closeImprove();
  closeSkillBubble();
  resetModals();
}

/** The offers that come by themselves. */
export function resetModals(): void {
  update({ help: { hintPopup: "" } });
  removeKeyQuestionAnim();
}
