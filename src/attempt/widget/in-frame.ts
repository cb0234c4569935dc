import { loadLate } from "../../platform/late-code";
import { log } from "../../runtime/log";
import { course } from "../course";

/** Loads the code that fits the frame, which only the practice widget has. */
function inWidget(fit: (frame: typeof import("./frame")) => void): void {
  if (course.isInPracticeWidget)
    loadLate(() => import("./frame")).then(fit, () => log("The widget keeps its height"));
}

/** The widget's frame grows with the question, or with the dialog of that id. */
export const followHeight = (dialog?: string): void =>
  inWidget(({ followDialogHeight, followWidgetHeight }) =>
    dialog ? followDialogHeight(dialog) : followWidgetHeight(),
  );

/** Fits the frame after something has opened that covers the page without changing its height. */
export const fitWidget = (): void => inWidget((frame) => frame.fitWidget());

/** The widget's frame grows with each dialog in this place. */
export const followDialogs = (place: HTMLElement): void =>
  inWidget(({ followDialogsIn }) => followDialogsIn(place));
