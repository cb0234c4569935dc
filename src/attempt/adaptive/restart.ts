import { askBeforeRestart } from "../../runtime/dialogs/restart-question";
import { restartPractice } from "../opening/restart";

let close: () => void = () => {};

/** Takes the question away, whatever became of the restart. */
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
