import { confirmChoice } from "./confirm-choice";

/** Asks whoever would lose their progress at a practice. */
export const confirmRestart = (): Promise<boolean> =>
  confirmChoice({
    text: "Your progress will be reset. Are you sure you want to restart?",
    yes: "Yes",
    no: "Cancel",
  });
