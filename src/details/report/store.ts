import { store } from "../../platform/store";
import { firstReport, type ReportState } from "./state";

/** The report's state, drawn anew after each change. */
export const { state: report, update, start } = store<ReportState>(firstReport);
