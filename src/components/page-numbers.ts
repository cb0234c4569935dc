import { html, nothing } from "../platform/markup";
import { repeat } from "../platform/repeat";
import "./page-numbers.css";

interface PageNumbers {
  /** From 1. */
  page: number;
  /** How many there are. */
  count: number;
  go(page: number): void;
}

const MOST = 10;
/** How many fit beside the arrows on a phone. */
const MOST_ON_PHONES = 5;

/** The numbers shown, with the current one in their middle as long as there are enough on both sides. */
export function pagesAround(page: number, count: number, most = MOST): number[] {
  const length = Math.min(most, count);
  const first = Math.max(1, Math.min(page - Math.floor(length / 2), count - length + 1));
  return Array.from({ length }, (_, place) => first + place);
}

/** Leads to the pages of a long list; one page alone needs none. */
export function pageNumbers({ page, count, go }: PageNumbers) {
  if (count < 2) return nothing;
  const near = pagesAround(page, count, MOST_ON_PHONES);
  const arrow = (to: number, name: string) => {
    const isThere = to >= 1 && to <= count;
    // Not `disabled` at the first and last page, where it would lose the focus.
    return html`<button
      type="button"
      aria-label=${name}
      aria-disabled=${!isThere}
      @click=${() => isThere && go(to)}
    >
      <span class="icon icon-next"></span>
    </button>`;
  };
  const number = (to: number) =>
    html`<button
      type="button"
      class=${near.includes(to) ? nothing : "far"}
      aria-label="Page ${to}"
      aria-current=${to === page ? "page" : nothing}
      @click=${() => to !== page && go(to)}
    >
      ${to}
    </button>`;
  return html`<nav class="page-numbers" aria-label="Pages">
    ${arrow(page - 1, "Previous page")}
    ${repeat(pagesAround(page, count), (to) => to, number)}
    ${arrow(page + 1, "Next page")}
  </nav>`;
}
