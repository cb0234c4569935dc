import { hideUnless, html, nothing } from "../../platform/markup";
import { goRound } from "../../platform/windows/modal";
import { isMobileDevice } from "../../runtime/device";
import { loadAsked } from "../asked-code";
import { padCoversPage } from "../page/layout";
import type { PlayerState } from "../state";
import { needsPad, offersPad } from "./state";
import "./pad.css";

/** Opens and closes the pad. */
export function scratchPadControl({ run, question, pad }: PlayerState) {
  if (!offersPad(run, isMobileDevice())) return nothing;
  return html`<button
    type="button"
    class="help-control showScratchPad ${pad.isOpen || pad.isAwaited ? "active" : ""}"
    data-type="scratchpad"
    aria-expanded=${pad.isOpen}
    aria-busy=${pad.isAwaited}
    ?disabled=${!needsPad(question)}
    @click=${toggle}
  >
    <span class="icon icon-scratchpad"></span>Scratchpad
  </button>`;
}

async function toggle(): Promise<void> {
  (await loadAsked(() => import("./actions")))?.toggleScratchpad();
}

/** Beside the question where there is room, else over the whole screen. */
export const scratchpad = ({ pad }: PlayerState) =>
  html`<section
    id="scratchpad-container"
    class=${hideUnless(pad.isOpen)}
    aria-label="Scratchpad"
    @keydown=${keepFocus}
  >
    ${pad.place}
  </section>`;

/** A pad that covers the page keeps the focus from what lies below it. */
function keepFocus(event: KeyboardEvent): void {
  if (event.key === "Tab" && padCoversPage()) goRound(event, event.currentTarget as HTMLElement);
}
