import "../attempt/adaptive/pool"; // It comes with the end of the questions, when the network may be gone.
import { html } from "../platform/markup";
import { gatePages } from "./checkpoints/view";
import { miniReport } from "./dialogs/mini-report";
import { signInDialogs } from "./dialogs/view";
import { timeUpDialog } from "./ending/time-up-view";
import { endingDialogs, endingPages } from "./ending/view";
import { hintCarousel } from "./help/hints-view";
import { solution } from "./help/solution-view";
import { videoList } from "./help/videos-view";
import { improvePanel } from "./improve/view";
import { panels, panelBelow as panelWith } from "./panels/view";
import { keyQuestionCheer } from "./question/cheer-view";
import type { PlayerState } from "./state";

export { hearGestures } from "./controls/gestures";
export { closeHostMenus } from "./controls/host-menus";
export { reportOpening } from "./screen/report-opening";

/** What the panel beside the question can show. */
const help = { hint: hintCarousel, solution, video: videoList };

export const panelBelow = (state: PlayerState) => panelWith(state, help);

/** What lies around the question: dialogs, panels and the pages that a run ends with. */
export const around = (state: PlayerState) => html`
  ${gatePages(state)} ${panels(state, help)} ${miniReport(state)} ${endingPages(state)} ${endingDialogs(state)}
  ${signInDialogs(state)} ${timeUpDialog(state)} ${improvePanel(state)} ${keyQuestionCheer(state)}
`;
