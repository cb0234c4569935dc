import { draw } from "../../platform/markup";
import { begin } from "./actions";
import { start } from "./store";
import { reportPage } from "./view";

/** Shows one attempt. */
export function showReport(
  beginning: Parameters<typeof begin>[0],
  container: HTMLElement,
  goBack: () => void,
): void {
  start((state) => draw(reportPage(state, goBack), container));
  begin(beginning);
}
