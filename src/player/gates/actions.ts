import type { PlayerRender, PlayerView } from "../../runtime/ae";

/** What other parts of the app call here. */
export const gateOperations = {
  pausePractice() {},
  hidePausePage() {},
} satisfies Partial<PlayerView>;

export const spacedPracticeCompletion: PlayerRender["spacedPracticeCompletion"] = () => {};
