import { withMoved } from "../../../components/sorted-list";
import { readCookie, writeCookie } from "../../../platform/storage";
import { catchFocus } from "../../../platform/windows/catch-focus";
import { clearFeedback } from "../feedback";
import { withoutConcept } from "../place";
import { withoutSet, withSet } from "../quiz";
import { isBusy } from "../saving/actions";
import { change, state, update } from "../store";
import {
  isCountChanged,
  MAX_QUESTIONS,
  type SetRecord,
  type ShownSet,
  shownSet,
  totalOf,
  withinBounds,
} from "./state";

/** Shows sets that were found or chosen. Those whose count nobody has set yet are new to the quiz. */
export function showSets(shown: ShownSet[], records: SetRecord[]): void {
  let { itemsInput } = state().quiz;
  const added = records.map((record) => {
    const set = shownSet(record);
    if (record.count === undefined) {
      const { encodedID, count } = set;
      itemsInput = withSet(itemsInput, { encodedID, count, conceptCollectionHandle: record.handle });
    }
    return set;
  });
  change({ sets: [...shown, ...added], quiz: { ...state().quiz, itemsInput } });
  calmDown();
  showNotice();
}

/** Removes earlier complaints once the quiz no longer has too many questions. */
function calmDown(): void {
  if (totalOf(state().sets) <= MAX_QUESTIONS) clearFeedback();
}

const NOTICE_SEEN = "ae_editQuizTooltipShown";

/** Shows a notice about what is new on this page, until the author has made a set. */
export function showNotice(): void {
  if (readCookie(NOTICE_SEEN) === "true") return;
  update({ hasNotice: true });
  if (state().sets.length > 0) writeCookie(NOTICE_SEEN, "true", { days: 365 });
}

export const closeNotice = (): void => update({ hasNotice: false });

export function removeSet({ encodedID }: ShownSet): void {
  if (isBusy()) return;
  const { quiz, sets, place } = state();
  const index = sets.findIndex((set) => set.encodedID === encodedID);
  change({
    sets: sets.filter((set) => set.encodedID !== encodedID),
    quiz: { ...quiz, itemsInput: withoutSet(quiz.itemsInput, encodedID) },
    count: null,
    place: { ...place, questionEID: withoutConcept(place.questionEID, encodedID) },
  });
  calmDown();
  const others = [...document.querySelectorAll<HTMLElement>(".set .remove")];
  catchFocus(others[index] ?? others.at(-1) ?? document.getElementById("addExercise"));
}

/** Only on the page: learners get the sets in the order in which they were added. */
export const moveSet = (from: number, to: number): void =>
  update({ sets: withMoved(state().sets, from, to) });

/** Opens the count for a change; one that is open already must be settled first. */
export function openCount({ encodedID, count, total }: ShownSet): void {
  if (isBusy() || total === 1) return;
  update({ count: { encodedID, lastValue: count } });
}

/** Takes what is typed as it is typed, within what there is. Nothing of the quiz is changed before it is confirmed. */
export function setCount({ encodedID, total }: ShownSet, value: number): void {
  const count = withinBounds(value, total);
  update({ sets: state().sets.map((set) => (set.encodedID === encodedID ? { ...set, count } : set)) });
}

/**
 * Closes the field for a set's count. Asks first if the count was changed, since questions picked by hand would be
 * lost.
 */
export function leaveCount(): void {
  const { count, sets } = state();
  if (!count || state().dialog) return;
  if (!isCountChanged(count, sets)) {
    update({ count: null });
    return;
  }
  update({ dialog: { id: "countWarningModal" } });
  document.getElementById("continueCount")?.focus();
}

/** The field that had the focus is gone; whoever left it by key goes on from the number in its place. */
export function focusCount(encodedID: string): void {
  const count = document.querySelector<HTMLElement>(`.set[data-eid="${CSS.escape(encodedID)}"] button.value`);
  count?.focus({ preventScroll: true });
}

export function confirmCount(): void {
  const { quiz, sets, count, questions } = state();
  const set = sets.find(({ encodedID }) => encodedID === count?.encodedID);
  if (!set) return;
  const { encodedID, handle: conceptCollectionHandle } = set;
  const wanted = { encodedID, count: set.count, conceptCollectionHandle, random: true };
  change({
    quiz: { ...quiz, itemsInput: withSet(quiz.itemsInput, wanted) },
    sets: sets.map((other) => (other === set ? { ...set, isPicked: false } : other)),
    count: null,
    dialog: null,
    // The service chooses again, maybe among new questions.
    questions: { ...questions, [encodedID]: undefined },
  });
  calmDown();
  focusCount(encodedID);
}

export function cancelCount(): void {
  const { sets, count } = state();
  if (!count) return;
  const { encodedID, lastValue } = count;
  update({
    sets: sets.map((set) => (set.encodedID === encodedID ? { ...set, count: lastValue } : set)),
    count: null,
    dialog: null,
  });
  focusCount(encodedID);
}
