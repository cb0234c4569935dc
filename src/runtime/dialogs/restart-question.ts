/*
 * Puts the restart question on the page, moves the focus into it and connects its buttons. Its
 * presence in the document is the only record of whether it is open.
 */
import { openLayer } from "../../platform/windows/layers";
import { goRound } from "../../platform/windows/modal";
import { getRestartModal } from "./restart-modal";

/** Asks whether to begin the practice anew. Gives what takes the question away; until then, "Yes" is said once. */
export function askBeforeRestart(restart: () => void): () => void {
  getRestartModal();
  const question = document.getElementById("restartAlert")!;
  const cancel = question.querySelector<HTMLButtonElement>(".closeModal")!;
  const yes = question.querySelector<HTMLButtonElement>(".restartActivity")!;
  // Must be read before "Yes" takes the focus, so that closing can give the focus back.
  const before = document.activeElement;
  const close = () => {
    // The returned function may run after "Cancel"; a second run would move the focus again.
    if (!question.isConnected) return;
    document.getElementById("pageOverlay")?.remove();
    question.remove();
    if (before instanceof HTMLElement) before.focus({ preventScroll: true });
  };

  cancel.addEventListener("click", close);
  yes.addEventListener("click", () => {
    // Disabled before restart runs, so that neither a second click nor "Cancel" can interfere. The
    // question stays until the caller takes it away.
    yes.disabled = true;
    cancel.disabled = true;
    question.setAttribute("aria-busy", "true");
    restart();
  });
  question.addEventListener("keydown", (event) => {
    if (event.key === "Tab") goRound(event, question);
  });
  // Going back clicks "Cancel", so it has no effect once that button is disabled.
  openLayer({ isOpen: () => question.isConnected, goBack: () => cancel.click() });
  yes.focus({ preventScroll: true });
  return close;
}
