import type { PlayerView } from "../../runtime/ae";
import { player } from "../store";

/** What other parts of the app call here. */
export const timerOperations = {
  getTime: () => player().timer.remaining ?? Math.floor(Date.now() / 1000),
} satisfies Partial<PlayerView>;
