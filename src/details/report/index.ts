import { draw } from "../../platform/markup";
import type { ReportState } from "./state";
import { reportPage } from "./view";

/** Shows one attempt. */
export function showReport(report: ReportState, container: HTMLElement, goBack: () => void): void {
  draw(reportPage(report, goBack), container);
}
