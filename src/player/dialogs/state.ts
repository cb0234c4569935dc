/** The dialogs of the player's page; at most one is open. */
export type DialogId =
  | "timeUpModal"
  | "testSubmitModal"
  | "testExitModal"
  | "limitedAttemptsModal"
  | "signUpModal"
  | "completePracticeModal"
  | "hintAfterSubmitModal";

export interface DialogsState {
  open: DialogId | null;
  /** The layer `revealBgBubble` dims the page. */
  isDimmed: boolean;
}

export const firstDialogs: DialogsState = { open: null, isDimmed: false };
