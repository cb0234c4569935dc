/** What a side panel shows; "" once the next question has cleared it. */
export type PanelType = "" | "hint" | "solution" | "video" | "message" | "scratchpad";

export interface PanelsState {
  isOpen: boolean;
  type: PanelType;
  /** It opened in the phone's form. */
  isPhone: boolean;
  /** Where its pointer stands, in pixels: below the control that opened it. */
  pointer: number;
}

export const firstPanels: PanelsState = { isOpen: false, type: "", isPhone: false, pointer: 0 };
