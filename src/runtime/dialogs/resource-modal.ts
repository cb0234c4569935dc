import { draw, html } from "../../platform/markup";
import { openModal } from "../../platform/modal";
import { pageModal } from "./page-modal";
import "./page-modals.css";

/** Shows the address in a frame; once its dialog has closed, `afterwards` runs a second later. */
export function resourceInFrame(address: string, afterwards?: () => void): void {
  const modal = pageModal("embedModalityModal", "large", (created) => {
    created.setAttribute("aria-label", "Learning resource");
    draw(
      html`<button type="button" class="close-reveal-modal" aria-label="Close">+</button>
        <iframe
          id="embedModalityContainer"
          title="Learning resource"
          style="height: ${innerHeight - 150}px"
        ></iframe>`,
      created,
    );
  });
  const frame = modal.querySelector("iframe")!;
  frame.src = address;
  modal.addEventListener(
    "closed",
    () => {
      // Else a film would play on unseen.
      frame.src = "";
      if (afterwards) setTimeout(afterwards, 1000);
    },
    { once: true },
  );
  openModal(modal);
}
