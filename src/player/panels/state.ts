/** What a side panel shows; "" once the next question has cleared it. */
export type PanelType = "" | "hint" | "solution" | "video" | "message" | "scratchpad";

export interface PanelsState {
  isOpen: boolean;
  type: PanelType;
}

export const firstPanels: PanelsState = { isOpen: false, type: "" };
