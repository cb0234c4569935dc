import { isAdaptive } from "../../attempt/course";
import { hearSwipes } from "../../platform/gestures/swipe";
import { player, update } from "../store";
import { goOnBySwipe, guidedPracticeNavigation, turn } from "../turning";
import { isNextShown, turnsBySwipe } from "./rules";

/** A finger that wipes over the question turns to the next one or the one before. */
export function hearGestures(page: HTMLElement): void {
  const swipes = hearSwipes((direction, { target }) => {
    const isElsewhere = (target as Element).closest(
      ".side-panel, .reveal-modal, .reveal-modal-bg, input, textarea, iframe",
    );
    if (direction === "up" || direction === "down" || isElsewhere) return;
    const state = player();
    if (state.dialogs.open || state.screen.page !== "container") return;
    update({ progress: { explainsSkill: false } });
    if (isAdaptive()) {
      // An adaptive practice has no way back, and goes on only after a verdict.
      if (direction === "left" && isNextShown(state)) goOnBySwipe();
    } else if (state.run.isGuidedPractice) guidedPracticeNavigation(direction === "left" ? 1 : -1);
    else if (turnsBySwipe(state)) turn(direction === "left" ? "next" : "previous");
  });
  page.addEventListener("touchstart", swipes, { passive: true });
  page.addEventListener("touchend", swipes, { passive: true });
}
