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
}

export const firstDialogs: DialogsState = { open: null };
