/** Sizes and positions on the page, in pixels. */
export interface Room {
  windowWidth: number;
  windowHeight: number;
  documentHeight: number;
  footerHeight: number;
  scrolled: number;
  /** From the page's left edge to the column of its content. */
  columnLeft: number;
}

/**
 * Where the paper plane is. In a wide window it stays in sight beside the text until the footer comes; in a narrow one
 * it is parked above the footer.
 */
export function placement(room: Room): { isParked: boolean; right: number } {
  const isWide = room.windowWidth > 1200;
  const limit = room.documentHeight - (room.windowHeight + room.footerHeight);
  const isParked = !isWide || room.scrolled >= limit;
  if (!isWide) return { isParked, right: 10 };
  // Beside the text, as far as the page has room there.
  const beside = Math.max(-70, 10 - room.columnLeft);
  return { isParked, right: (isParked ? 0 : room.columnLeft) + beside };
}
