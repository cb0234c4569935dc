import type { PlayerView } from "../../runtime/ae";
import { showHintDialog } from "../hint-offer";
import { player, update } from "../store";
import { offersHints } from "./state";

/** What other parts of the app call here. */
export const helpOperations = {
  showHintDialog,
  enableHintButton(_, hints = []) {
    update({ help: { hasHints: offersHints(player().run, hints) } });
  },
  /** There are videos about the question after all. */
  enableVideoButton() {
    if (player().run.testType === "practice") update({ help: { hasVideos: true } });
  },
  enableSolutionButton() {
    update({ help: { hasSolution: true } });
  },
} satisfies Partial<PlayerView>;
