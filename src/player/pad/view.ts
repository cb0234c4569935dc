import { html, nothing } from "../../platform/markup";
import { goRound } from "../../platform/modal";
import { isMobileDevice } from "../../runtime/device";
import { hideUnless } from "../screen/view";
import type { PlayerState } from "../state";
import { toggleScratchpad } from "./actions";
import { needsPad, offersPad } from "./state";
import "./pad.css";

const pencil = html`<svg class="pencil" viewBox="0 0 24 24" aria-hidden="true">
  <path d="m4 20 1-4.500L16 4.500a2 2 0 0 1 2.800 0l.7.7a2 2 0 0 1 0 2.800L8.500 19zM14 6.500l3.500 3.500" />
</svg>`;

/** Opens and closes the pad. */
export function scratchPadControl({ run, question, pad }: PlayerState) {
  if (!offersPad(run, isMobileDevice())) return nothing;
  return html`<button
    type="button"
    class="help-control showScratchPad ${pad.isOpen ? "active" : ""}"
    data-type="scratchpad"
    aria-expanded=${pad.isOpen}
    ?disabled=${!needsPad(question)}
    @click=${toggleScratchpad}
  >
    ${pencil} Scratchpad
  </button>`;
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
  const pad = event.currentTarget as HTMLElement;
  const coversPage = pad.offsetWidth >= window.innerWidth && pad.offsetHeight >= window.innerHeight;
  if (event.key === "Tab" && coversPage) goRound(event, pad);
}
