import { hearSwipes } from "../platform/gestures/swipe";
import { html, ref } from "../platform/markup";
import "./slides.css";

/** Pages side by side, of which one is seen. A screen puts the row, the arrows and the dots where it wants them. */
export interface Slides {
  /** What one of them is called, such as "slide". */
  name: string;
  count: number;
  /** The number of the one on show, from 1. */
  shown: number;
  /** Asked only for slides that exist. */
  goTo(slide: number): void;
}

/** One listener for all rows of slides, since the page may be drawn anew while the finger moves. */
const swipes = hearSwipes((direction, { currentTarget }) => {
  const by = { left: 1, right: -1, up: 0, down: 0 }[direction];
  if (by) currentTarget?.dispatchEvent(new CustomEvent("turn", { detail: by }));
});

export function slideRow(slides: Slides, contents: readonly unknown[], classes = "") {
  const { shown } = slides;
  return html`<div
    class="slides"
    @touchstart=${swipes}
    @touchend=${swipes}
    @turn=${({ detail }: CustomEvent<number>) => turnTo(slides, shown + detail)}
  >
    <ol class=${classes} ${movedTo(shown)}>
      ${contents.map(
        (content, index) =>
          html`<li class=${index + 1 === shown ? "active" : ""} ?inert=${index + 1 !== shown}>${content}</li>`,
      )}
    </ol>
  </div>`;
}

/** What a screen adds to a control: classes, and attributes by their names. */
interface More {
  classes?: string;
  [attribute: `data-${string}`]: string;
}

/** Not by a `style` attribute, which the content policy of a host page may refuse. */
const movedTo = (shown: number) =>
  ref((row) => {
    if (row) (row as HTMLElement).style.translate = `${(1 - shown) * 100}%`;
  });

/** The arrow to the next or previous slide, hidden where there is none. */
export function slideArrow(slides: Slides, way: "previous" | "next", { classes = "", ...more }: More = {}) {
  const to = slides.shown + (way === "next" ? 1 : -1);
  return html`<button
    type="button"
    class="icon-button slide-arrow ${way} ${classes}"
    aria-label="${way === "next" ? "Next" : "Previous"} ${slides.name}"
    ?hidden=${!exists(slides, to)}
    ${attributes(more)}
    @click=${(event: Event) => {
      turnTo(slides, to);
      keepFocus(event.currentTarget as HTMLElement);
    }}
  >
    <span class="icon icon-next"></span>
  </button>`;
}

/**
 * At the last slide the pressed arrow disappears. The focus then goes to the other one, unless the screen has put it
 * elsewhere.
 */
function keepFocus(arrow: HTMLElement): void {
  const isFree = [arrow, document.body].includes(document.activeElement as HTMLElement);
  if (arrow.hidden && isFree)
    arrow.parentElement
      ?.querySelector<HTMLElement>(".slide-arrow:not([hidden])")
      ?.focus({ preventScroll: true });
}

/** A dot for each slide; `more` gives the dot of a slide further attributes. */
export function slideDots(slides: Slides, more: (slide: number) => More = () => ({})) {
  const { name, count, shown } = slides;
  const title = `${name[0]!.toUpperCase()}${name.slice(1)}`;
  return html`<div class="slide-dots">
    ${Array.from({ length: count }, (_, index) => {
      const slide = index + 1;
      const { classes = "", ...others } = more(slide);
      return html`<button
          type="button"
          class="dot ${slide === shown ? "current" : ""} ${classes}"
          aria-label="${title} ${slide}"
          aria-current=${slide === shown}
          ${attributes(others)}
          @click=${() => turnTo(slides, slide)}
        ></button>`;
    })}
    <span class="unseen" role="status">${title} ${shown} of ${count}</span>
  </div>`;
}

const attributes = (values: Record<string, string>) =>
  ref((element) => {
    for (const [name, value] of Object.entries(values)) element?.setAttribute(name, value);
  });

const exists = ({ count }: Slides, slide: number) => slide >= 1 && slide <= count;

function turnTo(slides: Slides, slide: number): void {
  if (exists(slides, slide)) slides.goTo(slide);
}
