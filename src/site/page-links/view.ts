import { type Elements, elementsOf } from "../../runtime/elements-of";
import { Events } from "../../runtime/events";
import { encodeHTML } from "../../runtime/markup-text";
import { type PageData, shownPages } from "./pages";

/** The links to the pages of a list. Its owner hears "pageChange", loads that page, and calls `update`. */
export class PaginationView {
  readonly el: HTMLElement;
  num_pages_shown = 3;
  current = 1;
  total = 1;
  separator = "...";
  readonly #events = Events();
  readonly on = this.#events.on.bind(this);
  readonly once = this.#events.once.bind(this);
  readonly off = this.#events.off.bind(this);
  readonly trigger = this.#events.trigger.bind(this);

  constructor({ el }: { el?: Elements } = {}) {
    this.el = elementsOf(el)[0] ?? document.createElement("div");
    this.el.addEventListener("click", (event) => {
      const link =
        event.target instanceof Element && event.target.closest<HTMLElement>(".js-pagination-link");
      if (!link) return;
      event.preventDefault();
      if (!link.classList.contains("disabled"))
        this.trigger("pageChange", { pageNum: Number(link.dataset.pagenum) });
    });
  }

  update({ current, total }: { current: number; total: number }): void {
    this.current = current;
    this.total = total;
    this.render();
  }

  /** HTML. Pages may have one of their own. */
  template(data: PageData): string {
    return pageLinks(data);
  }

  render(): this {
    const title = this.el.contains(document.activeElement) && (document.activeElement as HTMLElement).title;
    this.el.innerHTML = this.template(this.getPageData());
    // Gives the focus back to the link that had it before the drawing.
    const links = [...this.el.querySelectorAll<HTMLElement>(".js-pagination-link")];
    if (title) (links.find((link) => link.title === title) ?? links[0])?.focus({ preventScroll: true });
    return this;
  }

  getPageData(): PageData {
    const { current, total, num_pages_shown, separator } = this;
    return {
      currentPage: current,
      totalPages: total,
      nextPage: Math.min(current + 1, total),
      prevPage: Math.max(current - 1, 1),
      pages: shownPages(current, total, num_pages_shown),
      separator,
    };
  }
}

function pageLinks({ currentPage, totalPages, nextPage, prevPage, pages, separator }: PageData): string {
  const edge = (title: string, page: number, isOff: boolean, icon: string) =>
    `<a href="#" class="paginator-edge js-pagination-link${isOff ? " disabled" : ""}" aria-disabled="${isOff}"
      title="${title}" aria-label="${title}" data-pagenum="${page}"><i class="${icon}"></i></a>`;
  const entry = (page: number | "|") => {
    if (page === "|") return `<span class="pagination_separator">${encodeHTML(separator)}</span>`;
    if (page === currentPage) return `<span aria-current="page">${page}</span>`;
    return `<a href="#" class="js-pagination-link" title="${page}" data-pagenum="${page}">${page}</a>`;
  };
  return `<div class="paginator-wrapper">${[
    edge("Previous Page", prevPage, currentPage <= 1, "icon-arrow3_left"),
    ...pages.map(entry),
    edge("Next Page", nextPage, currentPage >= totalPages, "icon-arrow3_right"),
  ].join(" ")}</div>`;
}
