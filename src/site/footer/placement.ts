/** Pixels, all of the page as it stands. */
export interface Room {
  windowWidth: number;
  windowHeight: number;
  documentHeight: number;
  footerHeight: number;
  scrolled: number;
  /** From the page's left edge to the column of its content. */
  columnLeft: number;
}

/** Beside the column, the plane rides along with the window until the footer comes; a narrow window has no room there. */
export function placement(room: Room): { isParked: boolean; right: number } {
  const isWide = room.windowWidth > 1200;
  const limit = room.documentHeight - (room.windowHeight + room.footerHeight);
  const isParked = !isWide || room.scrolled >= limit;
  if (!isWide) return { isParked, right: 10 };
  return { isParked, right: (isParked ? 0 : room.columnLeft) - 70 };
}
