import { html } from "../../platform/markup";
import { dialog } from "../dialog";
import type { PlayerState } from "../state";

export function quizTimer({ timer }: PlayerState) {
  return html`<div id="quizTimer" class=${timer.remaining === null ? "invisible" : ""}></div>`;
}

export const timerDialogs = ({ dialogs }: PlayerState) => dialog("timeUpModal", dialogs, "");
