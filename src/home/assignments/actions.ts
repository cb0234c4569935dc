import type { Member } from "../../assessment/member";
import { sendAs } from "../../assessment/member/same-member";
import { announce } from "../../components/opening";
import { outcomeOf } from "../../components/outcome";
import { type AssignedConcept, type Assignment, updateOtherConcept } from "../../content/assignments";
import { getPracticeByEID } from "../../content/concepts";
import { onReappear } from "../../platform/come-back";
import { latest } from "../../platform/latest";
import { phone } from "../../platform/phone";
import { followWidth } from "../../platform/view/width";
import { readAddress, writeAddress } from "../../runtime/address/page-address";
import { usualPracticeHandle } from "../../runtime/address/practice-links";
import { appLocalStorage, keepHomePlace } from "../../shell/app-state";
import { openHome } from "../../shell/links/pages";
import { clearBadge } from "../../shell/notices/push";
import { setBackButtonHandler } from "../../shell/slots";
import { logScreenViewEventForApp } from "../../shell/tracking/screen-views";
import { practiceAddress, quizAddress, resourceAddress } from "./links";
import { loadCount, loadFirst, refresh } from "./loading";
import { isDone, kindOf, titleOf } from "./parts";
import { findAssignment, isOnList, type ListName, withDone } from "./state";
import { state, update } from "./store";
import { findWays } from "./ways";

export function begin(member: Member): void {
  const { assignmentId = "" } = readAddress().parameters;
  followWidth((isWide) => update({ isWide }));
  update({ member, opened: /^\d+$/.test(assignmentId) ? Number(assignmentId) : null });
  onReappear(() => void refresh());
  setBackButtonHandler(() => {
    goBack();
    return true;
  });
  clearBadge();
  appLocalStorage.setItem("assignmentHandle", true);
  appLocalStorage.setItem("currentAssignmentId", "");
  void loadCount();
  void loadFirst().then(() => logScreen(nameOfPlace()));
}

/** The next tap makes what the last one was looking up obsolete. */
const choose = latest();

// Ways through the screen

export function selectTab(tab: ListName): void {
  if (tab !== state().tab) logScreen(`Assignments/${nameOf(tab)}`);
  update({ tab });
}

export function open({ assignmentID }: Assignment): void {
  const { list } = findAssignment(state().lists, assignmentID)!;
  choose();
  update({ opened: assignmentID, tab: list, isBusy: false, trouble: "" });
  keepPlace();
  logScreen(`Assignment/${assignmentID}`);
  logScreen(`Assignment/${nameOf(list)}/${assignmentID}`);
  document.querySelector<HTMLElement>(".assignment h1")?.focus({ preventScroll: true });
  if (!state().isWide) scrollTo(0, 0);
}

/** One step: from a part to its assignment, from there to the list, and from that to the home page. */
export function goBack(): void {
  choose();
  const { study, opened } = state();
  // In a wide window, the assignment stays beside the list, and Back only moves the focus to the list.
  const isBeside = isOnList(state()) && document.activeElement?.closest(".assignment");
  if (isOnList(state()) && !isBeside) {
    openHome();
    return;
  }
  update({ study: null, opened: study || isBeside ? opened : null, isBusy: false, trouble: "" });
  keepPlace();
  logScreen("Assignments");
  const entry = document.querySelector<HTMLElement>(`[data-assignment="${opened}"]`);
  entry?.focus({ preventScroll: true });
  entry?.scrollIntoView({ block: "center" });
}

/** A page that is loaded again, as when the network returns, shows the same assignment. */
function keepPlace(): void {
  history.replaceState(history.state, "", placeOf(state().opened));
}

/** The address to which a practice leads back. */
const placeOf = (assignmentId: number | null) =>
  writeAddress(location.pathname, { parameters: { assignmentId, referrer: "myAssignmentPage" } });

const nameOfPlace = () => (state().opened === null ? "Assignments" : `Assignment/${state().opened}`);

const nameOf = (list: ListName) => (list === "complete" ? "Complete" : "Incomplete");

function logScreen(name: string): void {
  logScreenViewEventForApp(name, { isSC: false });
}

// Ways out of it

/** Opens the first part that is still to be done. */
export function goOn(assignment: Assignment): void {
  const place = assignment.concepts.findIndex((part) => !isDone(part));
  void openPart(assignment, Math.max(0, place));
}

export async function openPart(assignment: Assignment, place: number): Promise<void> {
  const isChosen = choose();
  const part = assignment.concepts[place]!;
  const { assignmentID } = assignment;
  const returnTo = placeOf(assignmentID);
  const kind = kindOf(part);
  if (kind === "quiz") openDetails(quizAddress(part, assignmentID, returnTo), part);
  else if (kind === "practice") {
    update({ isBusy: true });
    const handle = await practiceHandle(part);
    if (!isChosen()) return;
    openDetails(practiceAddress(part, handle, assignmentID, returnTo), part);
    update({ isBusy: false });
  } else {
    const address = resourceAddress(part);
    if (address) openResource(address);
    else await openStudy(assignment, part);
  }
}

/** Tells the next page the name and the subject, so that it can show both at once. */
function openDetails(address: string, part: AssignedConcept): void {
  announce(address, { title: titleOf(part), subject: part.encodedID });
  location.assign(address);
}

async function practiceHandle({ encodedID, handle, ...collection }: AssignedConcept): Promise<string> {
  const practice = encodedID ? await outcomeOf(getPracticeByEID({ encodedID, ...collection })) : null;
  const found = practice && "payload" in practice && practice.payload.test?.handle;
  return found || usualPracticeHandle(handle);
}

/** Milliseconds that the service may need to count what was learned. */
const COUNTING = 3000;

function openResource(address: string): void {
  const browser = openBrowser(address);
  // On the resource's page, the way back leads to the concept's page. Instead of opening that, the browser closes.
  const follow = ({ url }: { url: string }) => url.includes("module=concept") && browser?.close();
  browser?.on("loadstart", follow);
  browser?.on("loadstop", follow);
  browser?.on("exit", () => setTimeout(refresh, COUNTING));
}

export function openBrowser(address: string) {
  const browser = phone.openBrowser(address, "_blank", "location=no");
  update({ trouble: browser ? "" : "Turn off your pop-up blocker!" });
  return browser;
}

/** Leads to the subjects, where there is always more to practise. */
export function pickSubject(): void {
  keepHomePlace();
  // Otherwise a learner who came from the summer challenge would get back there.
  appLocalStorage.setItem("practice-app-view", "browse");
  openHome();
}

// Concepts that can be learned in several ways

export async function openStudy({ assignmentID }: Assignment, part: AssignedConcept): Promise<void> {
  const { encodedID, type } = part;
  const { list } = findAssignment(state().lists, assignmentID)!;
  const isChosen = choose();
  // `opened` is set, since beside the lists an assignment may show that nobody has opened.
  update({
    opened: assignmentID,
    tab: list,
    study: { encodedID, type, ways: "waiting" },
    isBusy: false,
    trouble: "",
  });
  logScreen(`Assignment/${nameOf(list)}/${assignmentID}/Concept/${encodedID}`);
  scrollTo(0, 0);
  const ways = await outcomeOf(findWays(part));
  if (isChosen()) update({ study: { encodedID, type, ways } });
}

export async function markDone(part: AssignedConcept): Promise<void> {
  if (state().isBusy || isDone(part)) return;
  update({ isBusy: true, trouble: "" });
  const answer = await outcomeOf(sendAs(state().member, () => updateOtherConcept(part.encodedID)));
  update({ isBusy: false });
  if ("failure" in answer) update({ trouble: answer.failure.message });
  else {
    update({ lists: withDone(state().lists, part.encodedID) });
    await refresh();
  }
}
