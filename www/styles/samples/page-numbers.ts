/*
 * Shows the numbers of 40 pages, beginning at page 20 so that there are many on both sides.
 */
import { pageNumbers } from "../../../src/components/page-numbers";

export const title = "Page numbers";

let page = 20;

export function sample(redraw: () => void) {
  const go = (to: number) => {
    page = to;
    redraw();
  };
  return pageNumbers({ page, count: 40, go });
}
