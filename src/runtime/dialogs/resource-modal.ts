import { draw, html } from "../../platform/markup";
import { openModal } from "../../platform/windows/modal";
import { pageModal } from "./page-modal";
import "./page-modals.css";

/** Shows the address in a frame; once its dialog has closed, `afterwards` runs a second later. */
export function resourceInFrame(address: string, afterwards?: () => void): void {
  const modal = pageModal("embedModalityModal", "large", (created) => {
    created.setAttribute("aria-label", "Learning resource");
    draw(html`<button type="button" class="close-reveal-modal" aria-label="Close">+</button>`, created);
  });
  // A frame of its own for each opening: one that is used again leaves its addresses in the history, where
  // "back" would load the film anew, unseen.
  const frame = document.createElement("iframe");
  frame.id = "embedModalityContainer";
  frame.title = "Learning resource";
  frame.style.height = `${innerHeight - 150}px`;
  frame.src = address;
  modal.querySelector("iframe")?.remove();
  modal.append(frame);
  modal.addEventListener(
    "closed",
    () => {
      frame.remove();
      if (afterwards) setTimeout(afterwards, 1000);
    },
    { once: true },
  );
  openModal(modal);
}
