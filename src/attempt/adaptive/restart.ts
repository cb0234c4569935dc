import { openLayer } from "../../platform/layers";
import { goRound } from "../../platform/modal";
import { getRestartModal } from "../../runtime/dialogs/restart-modal";
import { restartPractice } from "../opening/restart";

let close: () => void = () => {};

/** Takes the question away, whatever became of the restart. */
export const closeRestartQuestion = (): void => close();

/** Asks whether to begin the practice anew, and does it. */
export function askToRestart(restarted: () => void): void {
  close();
  getRestartModal();
  const alert = document.getElementById("restartAlert")!;
  const cancel = alert.querySelector<HTMLButtonElement>(".closeModal")!;
  const yes = alert.querySelector<HTMLButtonElement>("#restartActivity")!;
  const before = document.activeElement;
  close = () => {
    document.getElementById("pageOverlay")?.remove();
    alert.remove();
    if (before instanceof HTMLElement) before.focus({ preventScroll: true });
    close = () => {};
  };

  cancel.addEventListener("click", closeRestartQuestion);
  yes.addEventListener("click", () => {
    yes.disabled = true;
    cancel.disabled = true;
    alert.setAttribute("aria-busy", "true");
    restartPractice({
      success() {
        closeRestartQuestion();
        restarted();
      },
      error: closeRestartQuestion,
    });
  });
  alert.addEventListener("keydown", (event) => {
    if (event.key === "Tab") goRound(event, alert);
  });
  openLayer({ isOpen: () => alert.isConnected, goBack: () => cancel.click() });
  yes.focus({ preventScroll: true });
}
