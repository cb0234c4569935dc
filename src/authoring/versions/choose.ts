import { draw, html } from "../../platform/markup";
import { closeModal, openModal } from "../../platform/windows/modal";
import "./choose.css";

/** Both versions. Some differences can't be shown. */
export interface Drawn {
  here: unknown;
  there: unknown;
}

interface Disputed extends Drawn {
  /** What was changed in two places, as "hints". */
  what: string;
  /** The author has chosen before, and one of the versions has changed since. */
  isAgain: boolean;
}

const isNothing = (drawn: unknown): boolean =>
  drawn === undefined || drawn === "" || (Array.isArray(drawn) && drawn.every(isNothing));

/** A version may only show what the other one lacks. An empty card would leave the author guessing. */
const shown = (version: unknown, other: unknown) =>
  isNothing(version) && !isNothing(other) ? html`<i>Nothing else</i>` : version;

/** Asks which of two versions stays. Null when the author doesn't say. */
export function chooseVersion({ what, isAgain, here, there }: Disputed): Promise<"here" | "there" | null> {
  return new Promise((resolve) => {
    const modal = document.createElement("div");
    modal.className = "reveal-modal medium version-choice";
    const choose = (version: "here" | "there") => () => {
      resolve(version);
      closeModal(modal);
    };
    draw(
      html`<button type="button" class="close-reveal-modal" aria-label="Close">+</button>
        <h2>Which version stays?</h2>
        <p>
          ${
            isAgain
              ? `Since you chose, the ${what} changed once more. Please choose again.`
              : `You have changed the ${what} here, and so did another tab or device.`
          }
        </p>
        <div class="versions">
          <div class="card">
            <div class="text" dir="auto">${shown(here, there)}</div>
            <button type="button" class="button small" @click=${choose("here")}>Keep what is here</button>
          </div>
          <div class="card">
            <div class="text" dir="auto">${shown(there, here)}</div>
            <button type="button" class="button small dusty-grey" @click=${choose("there")}>Take the other one</button>
          </div>
        </div>`,
      modal,
    );
    modal.addEventListener("closed", () => {
      resolve(null);
      modal.remove();
    });
    document.body.append(modal);
    openModal(modal, { closeOnBackgroundClick: false });
  });
}

/** The message while the author hasn't chosen a version. */
export const undecided = (what: string): string =>
  `Another tab or device has changed the ${what}, too. Choose which version stays.`;
