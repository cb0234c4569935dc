import { hearSwipes } from "../../platform/gestures/swipe";
import { html } from "../../platform/markup";
import "./turning.css";

/** From which side a day or week has come; "" for the first one. */
export type Way = "" | "prev" | "next";

interface Turning {
  what: "Day" | "Week";
  /** Said to whoever doesn't see the heading change; "" until the member has turned to another day or week. */
  turnedTo: string;
  heading: unknown;
  /** Null when there is no earlier day or week, as `goOn` is when there is no later one. */
  goBack: (() => void) | null;
  goOn: (() => void) | null;
}

/**
 * A heading between two arrows that lead to the day or week before and after. It belongs into an element of the class
 * "turn-bar".
 */
export function turnBar({ what, turnedTo, heading, goBack, goOn }: Turning) {
  const arrow = (way: Way, name: string, go: (() => void) | null) =>
    html`<button
      type="button"
      id="${way}${what}"
      class="icon-button ${go ? "" : "disable-arw"}"
      data-way=${way}
      aria-label="${name} ${what.toLowerCase()}"
      ?disabled=${!go}
      @click=${(event: Event) => {
        go?.();
        keepFocus(event.currentTarget as HTMLButtonElement);
      }}
    >
      <span class="icon icon-next"></span>
    </button>`;
  return html`${arrow("prev", "Previous", goBack)} ${heading} ${arrow("next", "Next", goOn)}
    <span class="unseen" role="status">${turnedTo}</span>`;
}

/** On the first and the last day, the pressed arrow can't be used any more. The focus then goes to the other one. */
function keepFocus(arrow: HTMLButtonElement): void {
  if (!arrow.disabled || document.activeElement !== arrow) return;
  arrow.parentElement
    ?.querySelector<HTMLElement>(":scope > [data-way]:enabled")
    ?.focus({ preventScroll: true });
}

/**
 * A finger turns days and weeks as it turns pages, on an element of the class "turned-by-finger", which hears with
 * this when a touch begins and ends. The arrows are in it or beside it.
 */
export const swipes = hearSwipes((direction, { currentTarget }) => {
  const way = { right: "prev", left: "next", up: "", down: "" }[direction];
  const arrow =
    way && (currentTarget as Element).parentElement!.querySelector(`.turn-bar > [data-way=${way}]`);
  if (arrow) (arrow as HTMLElement).click();
});
