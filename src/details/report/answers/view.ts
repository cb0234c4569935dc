import { nothing } from "../../../platform/markup";
import type { ReportState } from "../state";

/** Every answer of the attempt on screen. */
export const answersView = (_report: ReportState): unknown => nothing;
