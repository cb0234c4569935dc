import { loadLate } from "../../platform/late-code";
import { log } from "../../runtime/log";
import { course } from "../course";

/** Only the practice widget has a frame to fit, and loads what it takes. */
function inWidget(fit: (frame: typeof import("./frame")) => void): void {
  if (course.isInPracticeWidget)
    loadLate(() => import("./frame")).then(fit, () => log("The widget keeps its height"));
}

/** The widget's frame grows with the question, or with the dialog of that id. */
export const followHeight = (dialog?: string): void =>
  inWidget(({ followDialogHeight, followWidgetHeight }) =>
    dialog ? followDialogHeight(dialog) : followWidgetHeight(),
  );

/** For what opens over the page, and leaves its height as it is. */
export const fitWidget = (): void => inWidget((frame) => frame.fitWidget());
