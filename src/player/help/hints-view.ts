import { authored, html, nothing } from "../../platform/markup";
import { hearSwipes } from "../../platform/swipe";
import type { PlayerState } from "../state";
import { player } from "../store";
import { confirmHint, showHint, showHintFrames } from "./actions";
import { drawnFormulas } from "./formulas";
import { gotIt } from "./got-it";

const swipes = hearSwipes((direction) => {
  const { hint } = player().help;
  if (direction === "left") showHint(hint + 1);
  if (direction === "right") showHint(hint - 1);
});

const frameLoads = { capture: true, handleEvent: showHintFrames };

/** All hints side by side, of which one is seen. */
export function hintCarousel({ help, panels }: PlayerState) {
  const { hints, hint, isLoading } = help;
  const count = hints.length;
  return html`<div class="loader-content">
      ${isLoading ? html`<p id="hintLoader" role="status">loading <span class="loader"></span></p>` : nothing}
    </div>
    <div class="carousal-container" tabindex="0" @touchstart=${swipes} @touchend=${swipes} @load=${frameLoads}>
      <div id="hintContainer" class="hint-carousal-container">
        <ol class="hint-carousal" ${drawnFormulas()} style="width: ${count * 100}%; margin-left: ${(1 - hint) * 100}%">
          ${hints.map(
            (
              { content },
              index,
            ) => html`<li class=${index + 1 === hint ? "active" : ""} ?inert=${index + 1 !== hint}>
              ${count > 1 ? html`<span class="index">#${index + 1}</span>` : nothing}
              <div class="hint-content">${authored(content)}</div>
            </li>`,
          )}
        </ol>
      </div>
    </div>
    <div class="panel-foot">
      ${count > 1 ? navigation(hint, count, !panels.isPhone) : nothing}
      ${gotIt("nextHint", hints[hint - 1]?.isReviewed ?? false, confirmHint)}
    </div>`;
}

function navigation(hint: number, count: number, hasArrows: boolean) {
  const arrow = (name: "previous" | "next", to: number) =>
    hasArrows
      ? html`<button
          type="button"
          class="icon-button ${name} ${to < 1 || to > count ? "invisible" : ""}"
          aria-label="${name === "next" ? "Next" : "Previous"} hint"
          @click=${() => showHint(to)}
        >
          <span class="icon ${name === "next" ? "icon-next" : "icon-next turned"}"></span>
        </button>`
      : nothing;
  return html`<div class="desktopHintNavigationArrow">
    ${arrow("previous", hint - 1)}
    <div class="hint-navigation">
      ${Array.from(
        { length: count },
        (_, index) => html`<button
          type="button"
          class="dot ${index + 1 === hint ? "current" : ""}"
          aria-label="Hint ${index + 1}"
          aria-current=${index + 1 === hint}
          @click=${() => showHint(index + 1)}
        ></button>`,
      )}
    </div>
    ${arrow("next", hint + 1)}
    <span class="unseen" role="status">Hint ${hint} of ${count}</span>
  </div>`;
}
