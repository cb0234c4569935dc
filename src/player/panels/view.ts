import { html } from "../../platform/markup";
import type { PlayerState } from "../state";

/** The panel beside the question: over the whole screen of a phone, below the question elsewhere. */
export function panels({ panels, controls }: PlayerState) {
  const openOn = (isMobile: boolean) => (panels.isOpen && controls.mobileView === isMobile ? "open" : "hide");
  const typeOn = (isMobile: boolean) => (controls.mobileView === isMobile ? panels.type : "");
  return html`<div id="mobileViewModal" class=${openOn(true)} data-type=${typeOn(true)}></div>
    <div id="desktopViewModal" class="desktop-view-modal ${openOn(false)}" data-type=${typeOn(false)}></div>`;
}
