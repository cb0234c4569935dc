/** Whether the element is laid out at all: neither it nor anything around it is hidden. */
export const isShown = (element: Element | null | undefined): boolean =>
  element != null && element.getClientRects().length > 0;
