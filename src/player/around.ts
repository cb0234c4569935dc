import "../attempt/adaptive/pool"; // It comes with the end of the questions, when the network may be gone.
import { html } from "../platform/markup";
import { signInDialogs } from "./dialogs/view";
import { timeUpDialog } from "./ending/time-up-view";
import { endingDialogs, endingPages } from "./ending/view";
import { gatePages } from "./gates/view";
import { improvePanel } from "./improve/view";
import { miniReport } from "./leaving/view";
import { panels } from "./panels/view";
import { keyQuestionCheer } from "./question/cheer-view";
import type { PlayerState } from "./state";

export { hearGestures } from "./controls/gestures";
export { closeHostMenus } from "./controls/host-menus";
export { panelBelow } from "./panels/view";

/** What lies around the question: dialogs, panels and the pages that a run ends with. */
export const around = (state: PlayerState) => html`
  ${gatePages(state)} ${panels(state)} ${miniReport(state)} ${endingPages(state)} ${endingDialogs(state)}
  ${signInDialogs(state)} ${timeUpDialog(state)} ${improvePanel(state)} ${keyQuestionCheer(state)}
`;
