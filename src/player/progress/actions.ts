import type { PlayerView } from "../../runtime/ae";
import { update } from "../store";

/** What other parts of the app call here. */
export const progressOperations = {
  updateProgressContainer() {},
  updateProgressContainerApp() {},
  updateStreakValue() {},
  showGoalCount() {},
  showConfidentLevel() {},
  hideEncouragement() {
    update({ progress: { message: "" } });
  },
} satisfies Partial<PlayerView>;
