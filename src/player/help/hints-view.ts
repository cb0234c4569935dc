import { gotIt } from "../../components/got-it";
import { type Slides, slideArrow, slideDots, slideRow } from "../../components/slides";
import { drawnFormulas } from "../../platform/formulas";
import { authored, html, nothing } from "../../platform/markup";
import type { PlayerState } from "../state";
import { confirmHint, showHint, showHintFrames } from "./actions";

const frameLoads = { capture: true, handleEvent: showHintFrames };

/** All hints side by side, of which one shows. */
export function hintCarousel({ help, panels }: PlayerState) {
  const { hints, hint, isLoading } = help;
  const slides: Slides = { name: "hint", count: hints.length, shown: hint, goTo: showHint };
  const hasMore = hints.length > 1;
  const contents = hints.map(
    ({ content }, index) =>
      html`${hasMore ? html`<span class="index">#${index + 1}</span>` : nothing}
        <div class="hint-content">${authored(content)}</div>`,
  );
  return html`<div class="loader-content">
      ${isLoading ? html`<p id="hintLoader" role="status">loading <span class="loader"></span></p>` : nothing}
    </div>
    <div class="carousal-container" tabindex="0" @load=${frameLoads}>
      <div id="hintContainer" class="hint-carousal-container" ${drawnFormulas(hints)}>
        ${slideRow(slides, contents, "hint-carousal")}
      </div>
    </div>
    <div class="panel-foot">
      ${hasMore ? navigation(slides, !panels.isPhone) : nothing}
      ${gotIt("nextHint", hints[hint - 1]?.isReviewed ?? false, confirmHint)}
    </div>`;
}

const navigation = (slides: Slides, hasArrows: boolean) =>
  html`<div class="desktopHintNavigationArrow">
    ${hasArrows ? slideArrow(slides, "previous") : nothing}
    <div class="hint-navigation">${slideDots(slides)}</div>
    ${hasArrows ? slideArrow(slides, "next") : nothing}
  </div>`;
