import { focusedBox, key, type Sheet } from "../sheet/sheet";
import { spokenPlace, spokenSquare } from "../sheet/spoken-square";
import { shownMessage, type Widget } from "./state";

/**
 * What a screen reader says after a step: the message, the square to which the learner has come, and the tip, as far as
 * they are new. With the focus in the squares, it names the square by itself.
 */
export function newsFor(before: Widget | null, now: Widget, isFocusInSquares: boolean): string {
  const { sheet, showsCard, isLandscape, pausedState } = now;
  if (!sheet || showsCard || isLandscape) return "";
  // Nothing was heard of what lay under the card.
  const last = before?.showsCard ? null : before;
  // The same text is news again once it answers another digit.
  const hasWritten = sheet.events.length > 0;
  const ifNew = <Said extends { text: string }>(said: Said | null, lastSaid?: Said | null) =>
    said !== lastSaid && (hasWritten || said?.text !== lastSaid?.text) ? said : null;

  const message = ifNew(shownMessage(now), last && shownMessage(last));
  const square = focusedBox(sheet);
  const hasMoved = !last?.sheet || key(focusedBox(last.sheet)) !== key(square);
  const isNamed = hasMoved && !isFocusInSquares && sheet.getNextFocus && !pausedState;
  const tip = ifNew(sheet.tip, last?.sheet?.tip);
  return [message?.text, isNamed && spokenSquare(sheet, square), tip && spokenTip(sheet, tip)]
    .filter((text) => typeof text === "string")
    .map((text) => (/[.!?]$/.test(text) ? text : `${text}.`))
    .join(" ");
}

/** A tip says "here": by ear that is the square to go to, unless the learner is there. */
function spokenTip(sheet: Sheet, { text, cell }: NonNullable<Sheet["tip"]>): string {
  const square = sheet.box[cell]!;
  const leadsOn = square.active && cell !== key(focusedBox(sheet));
  return leadsOn ? `${spokenPlace(sheet, square)}: ${text}` : text;
}
