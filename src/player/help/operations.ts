import type { PlayerView } from "../../runtime/ae";
import { showHintDialog } from "../hint-offer";
import { player, update } from "../store";
import { offersHints } from "./state";

/** What the page publishes of this region. */
export const helpOperations = {
  showHintDialog,
  enableHintButton(_, hints = []) {
    update({ help: { hasHints: offersHints(player().run, hints) } });
  },
  /** The question turns out to have videos. */
  enableVideoButton() {
    if (player().run.testType === "practice") update({ help: { hasVideos: true } });
  },
  enableSolutionButton() {
    update({ help: { hasSolution: true } });
  },
} satisfies Partial<PlayerView>;
