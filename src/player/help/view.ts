import { html } from "../../platform/markup";
import { dialog } from "../dialog";
import { scratchPadControl } from "../pad/view";
import { hideUnless } from "../screen/view";
import type { PlayerState } from "../state";

/** The controls that open hints, scratchpad and solution: a phone's footer, and the line below a wider page. */
export function helpControls(state: PlayerState) {
  const { controls } = state;
  return html`<footer id="mobileFooter" class=${hideUnless(controls.mobileView)}>${scratchPadControl(state)}</footer>
    <div id="hint-footer" class=${hideUnless(!controls.mobileView)}>${scratchPadControl(state)}</div>`;
}

export const hintPopup = ({ help }: PlayerState) =>
  html`<div id="hintPopupAfterSubmit" class=${hideUnless(help.hintPopup)}></div>`;

export const helpDialogs = ({ dialogs }: PlayerState) =>
  dialog("hintAfterSubmitModal", dialogs, "", { size: "large" });
