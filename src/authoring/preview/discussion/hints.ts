import { gotIt } from "../../../components/got-it";
import { type Slides, slideArrow, slideDots, slideRow } from "../../../components/slides";
import { drawnFormulas } from "../../../platform/formulas";
import { authored, html, nothing } from "../../../platform/markup";
import { processMath } from "../../../runtime/math-markup";
import { type DiscussionPreview, withHint } from "./state";
import { state, update } from "./store";

/** Milliseconds for which the page confirms "Got It" before it goes on. */
const NOD = 600;

export const openHints = (): void => update({ areHintsOpen: true });

function goTo(hint: number): void {
  // The reader of a long hint is at its end, and the next one begins where it began.
  document.querySelector(".hints .active > .index")?.scrollIntoView({ block: "nearest" });
  update(withHint(state(), hint));
}

function accept(): void {
  const { hint, hints, accepted } = state();
  update({ accepted: [...accepted, hint] });
  if (hint < hints.length) setTimeout(() => state().hint === hint && goTo(hint + 1), NOD);
}

/** All hints side by side, of which one is seen. */
export function hintCarousel({ hints, hint, visited, accepted }: DiscussionPreview) {
  const slides: Slides = { name: "hint", count: hints.length, shown: hint, goTo };
  const hasMore = hints.length > 1;
  const contents = hints.map(
    (content, index) =>
      html`${hasMore ? html`<b class="index">#${index + 1}</b>` : nothing}
        <div class="hint-content">${authored(processMath(content))}</div>`,
  );
  return html`<section class="hints card" aria-label="Hints" tabindex="-1" ${drawnFormulas(hints)}>
    ${slideRow(slides, contents)}
    <div class="hints-foot">
      ${
        hasMore
          ? html`<div class="ways">
              ${slideArrow(slides, "previous")}
              ${slideDots(slides, (slide) => ({ classes: visited.includes(slide) ? "visited" : "" }))}
              ${slideArrow(slides, "next")}
            </div>`
          : nothing
      }
      ${gotIt("small", accepted.includes(hint), accept)}
    </div>
  </section>`;
}
