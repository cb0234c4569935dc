import { closeImprove } from "./improve/actions";
import { removeKeyQuestionAnim } from "./key-question";
import { closeSkillBubble } from "./progress/taps";
import { closeViewModal } from "./side-panel";
import { update } from "./store";

/** Closes everything that lies over the question or beside it. Called by what takes its place. */
export function closeOverlays(): void {
  closeViewModal();
  closeImprove();
  closeSkillBubble();
  resetModals();
}

/** Takes away what has come up without being asked for. */
export function resetModals(): void {
  update({ help: { hintPopup: "" } });
  removeKeyQuestionAnim();
}
