import type { PlayerView } from "../../runtime/ae";
import { update } from "../store";

/** What other parts of the app call here. */
export const voiceOperations = {
  speakUp(part, isSpeaking) {
    update({ voice: { [part]: isSpeaking } });
  },
} satisfies Partial<PlayerView>;
