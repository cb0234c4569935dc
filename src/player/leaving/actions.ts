import type { PlayerRender, PlayerView } from "../../runtime/ae";

/** What other parts of the app call here. */
export const leavingOperations = {
  loadUrl() {},
} satisfies Partial<PlayerView>;

export const backButton: PlayerRender["backButton"] = () => {};
