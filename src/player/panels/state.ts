import type { Video } from "../../assessment/attempts/question-instances";

/** What a side panel shows; "" once the next question has cleared it. */
export type PanelType = "" | "hint" | "solution" | "video";

export interface PanelsState {
  isOpen: boolean;
  type: PanelType;
  /** It opened in the phone's form. */
  isPhone: boolean;
  /** The panel is a dialog, since it was opened from the offer of hints. */
  isDialog: boolean;
  /** The question's text stays at the window's top: it leaves the answers enough room. */
  holdsQuestion: boolean;
  /** The position of its pointer in pixels, below the control that opened it. */
  pointer: number;
  videos: readonly Video[];
  /** The video that is chosen; null while all are listed. */
  video: Video | null;
  /** The chosen video is on its way. */
  isVideoLoading: boolean;
}

export const firstPanels: PanelsState = {
  isOpen: false,
  type: "",
  isPhone: false,
  isDialog: false,
  holdsQuestion: false,
  pointer: 0,
  videos: [],
  video: null,
  isVideoLoading: false,
};
