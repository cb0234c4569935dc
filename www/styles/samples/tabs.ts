import { moreOf } from "../../../src/components/load-more";
import type { PagedList } from "../../../src/components/paged-list";
import { tabs } from "../../../src/components/tabs";
import { html } from "../../../src/platform/markup";

export const title = "Tabs, and a long list";

let selected: "numbers" | "letters" = "numbers";
const numbers: PagedList<number> = { items: [1, 2, 3], total: 9, nextPage: 2 };

export function sample(redraw: () => void) {
  const select = (id: typeof selected) => {
    selected = id;
    redraw();
  };
  const load = () => {
    const { items, total } = numbers;
    items.push(...[1, 2, 3].map((step) => items.length + step));
    numbers.nextPage = items.length < total ? numbers.nextPage! + 1 : null;
    redraw();
  };
  const rows = (items: unknown[]) =>
    html`<ul class="rows">${items.map((item) => html`<li class="row">${item}</li>`)}</ul>`;
  return tabs(
    {
      name: "Samples",
      tabs: [
        { id: "numbers", label: "NUMBERS" },
        { id: "letters", label: "LETTERS" },
      ],
      selected,
      select,
    },
    selected === "numbers" ? html`${rows(numbers.items)} ${moreOf(numbers, { load })}` : rows(["a", "b"]),
  );
}
