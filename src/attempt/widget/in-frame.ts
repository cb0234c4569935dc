import { log } from "../../runtime/log";
import { course } from "../course";

/** In the practice widget, its frame grows with the question, or with the dialog of that id. */
export function followHeight(dialog?: string): void {
  if (!course.isInPracticeWidget) return;
  import("./frame").then(
    ({ followDialogHeight, followWidgetHeight }) =>
      dialog ? followDialogHeight(dialog) : followWidgetHeight(),
    () => log("The widget keeps its height"),
  );
}
