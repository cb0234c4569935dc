import { payloadOf } from "../../../components/outcome";
import { withMoved } from "../../../components/sorted-list";
import { catchFocus } from "../../../platform/windows/catch-focus";
import { readConceptHandle } from "../../../runtime/address/concept-handle";
import { scrollWindow } from "../../../runtime/frame/frame-size";
import { frameHost } from "../../../runtime/frame/host";
import { keepLocally } from "../../keep-locally";
import { logEditOptionEvent } from "../events";
import { clearFeedback } from "../feedback";
import { showModeTitle } from "../host/page";
import { withSet } from "../quiz";
import { isBusy, save } from "../saving/actions";
import { MAX_QUESTIONS, type ShownSet, shownSet, totalOf } from "../sets/state";
import { getUniqueTitle } from "../settings/state";
import { state, update } from "../store";
import { changeList, loadQuestions } from "./loading";
import { chosenIn, closedList, type QuestionRow, type Sorting, sorted } from "./state";

const rows = (): readonly QuestionRow[] => payloadOf(state().list.rows) ?? [];
const setRows = (payload: QuestionRow[]) => changeList({ rows: { payload }, isChanged: true });

/** Shows the questions of a set. They are those of the stored quiz, so it is stored first. */
export async function openQuestions(set: ShownSet): Promise<void> {
  if (isBusy()) return;
  const { settings } = state();
  if (!settings.title.trim()) update({ settings: { ...settings, title: getUniqueTitle() } });
  keepHandles(set);
  showList(set.encodedID);
  catchFocus(document.querySelector<HTMLElement>("#questionsListContainer > h1"));
  if ((await save()) !== "saved") {
    if (state().view === "questions") closeQuestions({ hasNews: true });
    return;
  }
  logEditOptionEvent(set);
  if (state().list.encodedID === set.encodedID) await loadQuestions();
}

/** Shows a set's questions when the page opens with one that was just written. */
export async function openWritten(encodedID: string, questionID: string): Promise<void> {
  showList(encodedID, questionID);
  await loadQuestions();
}

function showList(encodedID: string, wantedID = ""): void {
  update({ view: "questions", list: { ...closedList, encodedID, wantedID }, hasNotice: false });
  const set = state().sets.find((set) => set.encodedID === encodedID);
  if (set) showModeTitle(set.title);
  frameHost().renderEditMode?.(false);
  scrollWindow();
}

/** Other pages read the concept's place from these. */
function keepHandles({ handle }: ShownSet): void {
  const { collection, concept = "" } = readConceptHandle(handle);
  keepLocally({ collection_handle: collection, absolute_handle: concept });
}

/** Back to the quiz, whose set keeps the questions that it had. */
export function closeQuestions({ hasNews = false } = {}): void {
  const { encodedID } = state().list;
  update({ view: "form", list: closedList });
  catchFocus(
    document.querySelector<HTMLElement>(`.set[data-eid="${CSS.escape(encodedID)}"] > .controls > button`),
  );
  showModeTitle(state().settings.title);
  frameHost().renderEditMode?.(false);
  if (!hasNews) clearFeedback();
  scrollWindow();
}

export const choose = (id: string, isChosen: boolean): void =>
  setRows(rows().map((row) => (row.id === id ? { ...row, isChosen } : row)));

export const chooseAll = (isChosen: boolean): void => setRows(rows().map((row) => ({ ...row, isChosen })));

export const moveQuestion = (from: number, to: number): void => setRows(withMoved(rows(), from, to));

export function sortBy(column: Sorting["column"]): void {
  const { sorting } = state().list;
  const isDescending = sorting?.column === column && !sorting.isDescending;
  const next = { column, isDescending };
  setRows(sorted(rows(), next));
  changeList({ sorting: next });
}

/** Shows or hides a question as learners see it. Only one is open at a time. */
export function togglePreview(id: string): void {
  const { openedID, loadedIDs } = state().list;
  changeList({
    openedID: id === openedID ? "" : id,
    loadedIDs: loadedIDs.includes(id) ? loadedIDs : [...loadedIDs, id],
  });
}

const NONE = "Please select at least one question.";
const NONE_TO_LEAVE =
  "You are now leaving the Quiz Editor. Your quiz will be saved. Please select at least one question from this list before proceeding to create/edit your own question. You can remove it later.";
const TOO_MANY = "You cannot add more than 100 questions in a quiz";

/** Gives the set the chosen questions, in the order of the list. True when the quiz is stored with them. */
export async function saveQuestions({ isLeaving = false } = {}): Promise<boolean> {
  const { list, sets, quiz } = state();
  const { encodedID } = list;
  const items = chosenIn(rows()).map(({ id }) => id);
  const others = totalOf(sets.filter((set) => set.encodedID !== encodedID));
  const isFull = others + items.length > MAX_QUESTIONS;
  const complaint = items.length === 0 ? (isLeaving ? NONE_TO_LEAVE : NONE) : isFull && TOO_MANY;
  if (complaint) {
    update({ dialog: { id: "messageModal", message: complaint } });
    return false;
  }
  if (isBusy()) return false;
  const itemsInput = withSet(quiz.itemsInput, { encodedID, count: items.length, items });
  update({ quiz: { ...quiz, itemsInput } });
  if (isLeaving) update({ dialog: { id: "loadingModal", message: "Saving your quiz ..." } });
  if ((await save()) !== "saved") {
    const now = state().quiz;
    // The set has its questions back. Sets that were stored elsewhere in the meantime stay as they came.
    const before = now.itemsInput === itemsInput ? quiz.itemsInput : now.itemsInput;
    update({ quiz: { ...now, itemsInput: before }, dialog: null });
    return false;
  }
  update({ sets: storedSets(), list: { ...state().list, isChanged: false } });
  return true;
}

/** The sets with the number and choice of questions that were last saved, also one that the page couldn't find. */
function storedSets(): ShownSet[] {
  const { sets, quiz } = state();
  const shown = sets.map((set) => {
    const stored = quiz.itemsInput.find(({ encodedID }) => encodedID === set.encodedID);
    return stored ? { ...set, count: stored.count, isPicked: Boolean(stored.items?.length) } : set;
  });
  const others = quiz.itemsInput.filter((set) => !sets.some(({ encodedID }) => encodedID === set.encodedID));
  return [...shown, ...others.map(shownSet)];
}

export async function saveAndClose(): Promise<void> {
  if (await saveQuestions()) closeQuestions();
}
