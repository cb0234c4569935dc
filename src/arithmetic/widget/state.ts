import type { Message, Sheet } from "../sheet/sheet";

/** What the widget shows around the sheet, and over it. */
export interface Widget {
  phone: boolean;
  assisted: boolean;
  /** The header with the widget's name. */
  hasHeader: boolean;
  /** The card that introduces the problem lies over it. */
  showsCard: boolean;
  /** Null until there is a problem. */
  sheet: Sheet | null;
  /** The question holds no problem that can be worked here. */
  isMissing: boolean;
  /** The learner has turned to another part of the page. */
  pausedState: boolean;
  /** The phone lies on its side, where the problem has no room. */
  isLandscape: boolean;
  /** On a phone, rows of a long division have gone under its first two. */
  isScrolled: boolean;
  /** The answer was handed in. */
  isHandedIn: boolean;
}

export const firstWidget: Widget = {
  phone: false,
  assisted: true,
  hasHeader: false,
  showsCard: false,
  sheet: null,
  isMissing: false,
  pausedState: false,
  isLandscape: false,
  isScrolled: false,
  isHandedIn: false,
};

export const isFinished = ({ sheet }: Widget): boolean => sheet !== null && !sheet.getNextFocus;

export function shownMessage({ sheet, pausedState }: Widget): Message {
  if (pausedState)
    return { text: "Did you get distracted? Click below to continue solving!", colour: "#C7E4EA" };
  return sheet?.message ?? { text: "", colour: "#C7E4EA" };
}

export interface Sizes {
  /** Of a square, and of its digit, in pixels. */
  boxWidth: number;
  boxHeight: number;
  mainFontSize: number;
  /** Width of the margin columns as a part of a square. */
  widthClip: number;
}

/** A phone's squares grow with its page, so that a finger hits them. */
export function sizesOf({ phone, gridCols }: Pick<Sheet, "phone" | "gridCols">, pageWidth: number): Sizes {
  const columns = gridCols - 2;
  const widthClip = columns <= 4 ? 0.9 : 0.3;
  if (!phone) return { boxWidth: 1.81 * 28, boxHeight: 2.048 * 28, mainFontSize: 28, widthClip };
  const factor = pageWidth > 760 ? 0.5 : 0.7;
  const boxWidth = (factor * pageWidth) / (Math.max(4, columns) + 2 * (widthClip - 0.3));
  return { boxWidth, boxHeight: (43 * boxWidth) / 38, mainFontSize: (21 * boxWidth) / 38, widthClip };
}

interface TipSpace {
  textWidth: number;
  cellWidth: number;
  /** From the cell to the edges of the widget. */
  left: number;
  right: number;
}

/** Where a tip begins and ends, counted from the left and the right edge of its square; outwards is below 0. */
export function tipEdges({ textWidth, cellWidth, left, right }: TipSpace): { left: number; right: number } {
  const edges = { left: -left, right: -right };
  const isNarrow = () => textWidth < 0.9 * (cellWidth - edges.left - edges.right);
  if (!isNarrow()) return edges;
  const half = (1.05 * (textWidth - cellWidth)) / 2;
  if (left > half && right > half) return { left: -half, right: -half };
  if (left > half) edges.left = -(textWidth - 0.8 * cellWidth - right);
  else if (right > half) edges.right = -(textWidth - 0.8 * cellWidth - left);
  if (isNarrow()) edges.left = -(textWidth - 0.8 * cellWidth);
  return edges;
}
