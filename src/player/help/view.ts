import { html, nothing } from "../../platform/markup";
import { scratchPadControl } from "../pad/view";
import { toggleVideos } from "../panels/videos";
import type { PlayerState } from "../state";
import { speaker } from "../voice/state";
import { toggleHints, toggleSolution } from "./actions";
import "./help.css";

/** The controls that open help with the question: a phone's footer, and part of the line below a wider page. */
export function helpControls(state: PlayerState) {
  const { controls, panels, help } = state;
  const control = (
    type: "hint" | "solution" | "video",
    name: string,
    label: string,
    isOn: boolean,
    act: () => void,
  ) => {
    const isActive = panels.isOpen && panels.type === type;
    return html`<button
      type="button"
      class="help-control ${name} ${isOn ? "" : "disable"} ${isActive ? "active" : ""}"
      data-type=${type}
      aria-disabled=${!isOn}
      aria-expanded=${isActive}
      @click=${act}
    >
      <span class="icon icon-${type === "video" ? "play" : type}"></span>${label}
    </button>`;
  };
  const tools = html`<span class="hint-cont ${speaker(state) === "hintOffer" ? "offered" : ""}"
      >${control("hint", "showHint", controls.mobileView ? "Hint" : "Get a hint", help.hasHints, toggleHints)}</span
    >
    ${scratchPadControl(state)}
    ${control("solution", "showSolution", "Solution", help.hasSolution, toggleSolution)}
    ${help.hasVideos ? control("video", "showVideo", "Videos", true, toggleVideos) : nothing}`;

  if (!controls.mobileView) return html`<div id="hint-footer" class="help-controls">${tools}</div>`;
  const classes = `${panels.isPhone ? "close" : ""} ${controls.isFooterAway ? "isAbsolute" : ""}`;
  return html`<footer id="mobileFooter" class="help-controls ${classes}">${tools}</footer>`;
}
