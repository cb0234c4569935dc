import { html } from "../../platform/markup";
import { pageClasses } from "../screen/view";
import type { PlayerState } from "../state";

/** The score page for guests. */
export const miniReport = (state: PlayerState) =>
  html`<div id="miniReportPage" class=${pageClasses(state, "miniReportPage")}></div>`;
