import type { QuestionRecord } from "../host/analytics";
import type { Message, Sheet } from "../sheet/sheet";
import { freshHints, type Hints } from "../sheet/tips-catalogue";

/** What the widget knows of its question, and shows around the sheet and over it. */
export interface Widget {
  question: QuestionRecord | null;
  /** What the learner gets told from the start on the next sheet. */
  hints: Hints;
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
  /** The phone lay on its side from the beginning, so the question waits. */
  loadedInLandScape: boolean;
  /** On a phone, rows of a long division have gone under its first two. */
  isScrolled: boolean;
  /** The answer was handed in. */
  isHandedIn: boolean;
  /** The frames around have got the height of the problem. */
  isFitted: boolean;
}

export const firstWidget: Widget = {
  question: null,
  hints: freshHints(false),
  phone: false,
  assisted: true,
  hasHeader: false,
  showsCard: false,
  sheet: null,
  isMissing: false,
  pausedState: false,
  isLandscape: false,
  loadedInLandScape: false,
  isScrolled: false,
  isHandedIn: false,
  isFitted: false,
};

/** The sheet, while the learner can write in it. */
export function openSheet(widget: Widget): Sheet | null {
  const { sheet, pausedState, showsCard, isLandscape } = widget;
  return pausedState || showsCard || isLandscape || isFinished(widget) ? null : sheet;
}

export const isFinished = ({ sheet }: Widget): boolean => sheet !== null && !sheet.getNextFocus;

const none: Message = { text: "", colour: "#C7E4EA" };
const distracted: Message = {
  text: "Did you get distracted? Click below to continue solving!",
  colour: "#C7E4EA",
};

export const shownMessage = ({ sheet, pausedState }: Widget): Message =>
  pausedState ? distracted : (sheet?.message ?? none);

export interface Sizes {
  /** Pixels. `boxWidth` and `boxHeight` are a square's, `mainFontSize` is its digit's. */
  boxWidth: number;
  boxHeight: number;
  mainFontSize: number;
  /** Width of the margin columns as a part of a square. */
  widthClip: number;
}

/** The part of the page that the sheet may fill, in pixels. */
export interface Room {
  width: number;
  height: number;
}

/** The smallest height of a square that a finger hits reliably. Rather than go below it, a long division scrolls. */
const FINGER = 44;
const LARGEST = 84;

/** The sizes anywhere but on a phone. */
const USUAL = { boxWidth: 1.81 * 28, boxHeight: 2.048 * 28, mainFontSize: 28 };

/** On a phone the squares are as large as the room allows, elsewhere no larger than usual. */
export function sizesOf({ phone, gridRows, gridCols }: Grid, { width, height }: Room): Sizes {
  const columns = gridCols - 2;
  const widthClip = columns <= 4 ? 0.9 : 0.3;
  const byWidth = (width - 2 * FRAME) / (columns + 2 * widthClip);
  if (!phone) {
    const scale = Math.min(1, byWidth / USUAL.boxWidth);
    const { boxWidth, boxHeight, mainFontSize } = USUAL;
    return {
      boxWidth: scale * boxWidth,
      boxHeight: scale * boxHeight,
      mainFontSize: scale * mainFontSize,
      widthClip,
    };
  }
  // The first and the last row are lower than the others.
  const byHeight = (height - 2 * FRAME) / (gridRows - 0.6) / (43 / 38);
  const boxWidth = Math.min(byWidth, Math.max(byHeight, FINGER), LARGEST);
  return { boxWidth, boxHeight: (43 * boxWidth) / 38, mainFontSize: (21 * boxWidth) / 38, widthClip };
}

type Grid = Pick<Sheet, "phone" | "gridRows" | "gridCols">;
/** Pixels that the frame around the sheet takes. */
const FRAME = 5;

interface TipSpace {
  textWidth: number;
  cellWidth: number;
  /** Distances from the cell to the edges of the widget. */
  left: number;
  right: number;
}

/**
 * Where a tip begins and ends, counted from the left and the right edge of its square. Negative values lie outside the
 * square.
 */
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
