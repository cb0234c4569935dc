import { html, nothing, svg } from "../platform/markup";

const pose = {
  standing: svg`<path class="arm" d="M24 62c-7 2-11 7-12 13M76 62c7 2 11 7 12 13" />`,
  dancing: svg`<path class="arm" d="M24 60C14 56 10 48 10 38M76 60c10-4 14-12 14-22" />`,
};

/** The friend who explains what comes next: a drop that has learnt to smile. */
export const friend = (mood: keyof typeof pose = "standing") =>
  html`<svg class="friend ${mood}" viewBox="0 0 100 100" aria-hidden="true">
    ${pose[mood]}
    <path class="body" d="M50 6c6 14 28 26 28 51a28 28 0 0 1-56 0C22 32 44 20 50 6z" />
    <path class="shine" d="M32 58c0-9 4-15 9-21" />
    <circle class="eye" cx="41" cy="56" r="4" />
    <circle class="eye" cx="59" cy="56" r="4" />
    <path class="smile" d="M41 67c5 6 13 6 18 0" />
    <path class="arm" d="M42 85v7M58 85v7" />
  </svg>`;

/** The friend with something to say. `sendAway` closes the bubble for good. */
export const friendSays = (text: unknown, { sendAway }: { sendAway?(): void } = {}) =>
  html`<div class="friend-says">
    ${friend()}
    <div class="speech-bubble">
      <p role="status">${text}</p>
      ${
        sendAway
          ? html`<button type="button" class="icon-button" aria-label="Close this tip" @click=${sendAway}>
              <span class="icon icon-close"></span>
            </button>`
          : nothing
      }
    </div>
  </div>`;
