export interface HelpState {
  /** The hints of this question can be opened: until it is answered. */
  hasHints: boolean;
  /** The solution can be opened: once it is answered. */
  hasSolution: boolean;
  /** The line of the pop-up that offers hints; "" while it is away. */
  hintPopup: string;
}

export const firstHelp: HelpState = { hasHints: false, hasSolution: false, hintPopup: "" };
