import { html, nothing } from "../../platform/markup";
import { loadAsked } from "../asked-code";
import { closeHintOffer } from "../hint-offer";
import type { PlayerState } from "../state";
import { speaker } from "../voice/state";
import "./help.css";

interface HelpControl {
  type: "hint" | "solution" | "video";
  name: string;
  label: string;
  icon: string;
  isOn: boolean;
  act(): void;
}

/** Runs an action of the help, whose code loads while the learner reads the first question. */
export async function askForHelp(action: "toggleHints" | "toggleSolution" | "takeHintOffer"): Promise<void> {
  (await loadAsked(() => import("./actions")))?.[action]();
}

/** The controls that open help with the question: a phone's footer, and part of the line below a wider page. */
export function helpControls(state: PlayerState, scratchPadControl: unknown) {
  const { controls, panels, help } = state;
  const hint = control(state, {
    type: "hint",
    name: "showHint",
    label: controls.mobileView ? "Hint" : "Get a hint",
    icon: "icon-hint",
    isOn: help.hasHints,
    act: () => askForHelp("toggleHints"),
  });
  const solution = control(state, {
    type: "solution",
    name: "showSolution",
    label: "Solution",
    icon: "icon-solution",
    isOn: help.hasSolution,
    act: () => askForHelp("toggleSolution"),
  });
  const videos = control(state, {
    type: "video",
    name: "showVideo",
    label: "Videos",
    icon: "icon-play",
    isOn: true,
    act: () => loadAsked(() => import("./videos")).then((videos) => videos?.toggleVideos()),
  });
  const isOffered = speaker(state) === "hintOffer";
  const tools = html`<span class="hint-cont ${isOffered ? "offered" : ""}">${hint}</span> ${scratchPadControl}
    ${solution} ${help.hasVideos ? videos : nothing}`;

  if (!controls.mobileView) return html`<div id="hint-footer" class="help-controls">${tools}</div>`;
  const classes = `${panels.isPhone ? "close" : ""} ${controls.isFooterAway ? "isAbsolute" : ""}`;
  return html`<footer id="mobileFooter" class="help-controls ${classes}">${tools}</footer>`;
}

function control({ panels }: PlayerState, { type, name, label, icon, isOn, act }: HelpControl) {
  const isActive = panels.isOpen && panels.type === type;
  return html`<button
    type="button"
    class="help-control ${name} ${isOn ? "" : "disable"} ${isActive ? "active" : ""}"
    data-type=${type}
    aria-disabled=${!isOn}
    aria-expanded=${isActive}
    @click=${act}
  >
    <span class="icon ${icon}"></span>${label}
  </button>`;
}

/** The pop-up that offers hints. */
export const hintOffer = ({
  help,
}: PlayerState) => html`<aside id="hintPopupAfterSubmit" class="active" role="status">
  <button
    type="button"
    class="hint-popup-overlay ovtrack-user-action"
    data-ov-desc="Hint Modal"
    @click=${() => askForHelp("takeHintOffer")}
  >
    <span class="icon icon-hint"></span>
    <b>GET A HINT</b> <span class="hint-text-discreption">${help.hintPopup}</span>
  </button>
  <button type="button" class="icon-button" aria-label="Close" @click=${closeHintOffer}>
    <span class="icon icon-close"></span>
  </button>
</aside>`;
