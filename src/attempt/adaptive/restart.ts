import { askBeforeRestart } from "../../runtime/dialogs/restart-question";
import { restartPractice } from "../opening/restart";

let close: () => void = () => {};

/** Closes the question whether to restart. */
export const closeRestartQuestion = (): void => close();

/** Asks whether to begin the practice anew, and does it. */
export function askToRestart(restarted: () => void): void {
  close();
  close = askBeforeRestart(() =>
    restartPractice({
      success() {
        close();
        restarted();
      },
      error: closeRestartQuestion,
    }),
  );
}
