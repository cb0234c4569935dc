/** What a template of page links is told. */
export interface PageData {
  currentPage: number;
  totalPages: number;
  nextPage: number;
  prevPage: number;
  /** "|" stands where pages are left out. */
  pages: (number | "|")[];
  separator: string;
}

const range = (from: number, to: number) =>
  Array.from({ length: Math.max(0, to - from + 1) }, (_, place) => from + place);

/** The first and the last page, and so many around the current one. */
export function shownPages(current: number, total: number, count: number): PageData["pages"] {
  const side = Math.floor(count / 2);
  if (total < count + 2) return range(1, total);
  if (current <= side + 2) {
    const last = Math.max(count, current === side + 2 ? current + 1 : 1);
    return last < total ? [...range(1, last), "|", total] : range(1, total);
  }
  if (current >= total - side - 1) {
    const first = Math.min(total - count + 1, current === total - side - 1 ? current - 1 : total);
    return [1, "|", ...range(first, total)];
  }
  return [1, "|", ...range(current - side, current + side), "|", total];
}
