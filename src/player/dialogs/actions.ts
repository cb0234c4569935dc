import type { PlayerRender, PlayerView } from "../../runtime/ae";

/** What other parts of the app call here. */
export const dialogOperations = {
  bindDialogEvent() {},
  openLimitedAttemptsModal() {},
  showSignUpDialog() {},
} satisfies Partial<PlayerView>;

export const loginError: PlayerRender["loginError"] = () => {};
