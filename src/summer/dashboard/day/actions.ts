import { sendAs } from "../../../assessment/member/same-member";
import { announce } from "../../../components/opening";
import { outcomeOf, payloadOf } from "../../../components/outcome";
import { getPracticeCards, type SummerDayCards, updateSelectedConcept } from "../../../content/summer";
import { onReappear } from "../../../platform/come-back";
import { localDate } from "../../../platform/dates";
import { latest } from "../../../platform/latest";
import { phone } from "../../../platform/phone";
import { localStore } from "../../../platform/storage";
import { isCalm } from "../../../platform/view/calm";
import { type RequestFailure, TROUBLE } from "../../../runtime/requests/fetch-reply";
import { appLocalStorage } from "../../../shell/app-state";
import { logScreenViewEventForApp } from "../../../shell/tracking/screen-views";
import { closeChoice, openChoice } from "../../concept-choice/actions";
import { hostAddress } from "../../host";
import type { SummerState } from "../../state";
import { state, update } from "../../store";
import { type Card, isComplete, orderOf } from "./cards";
import { anyOf, encouragements } from "./encouragement";
import { moveFinished } from "./moving";
import { type DayState, firstDay, subjectsOf } from "./state";
import { endWalkthrough, startWalkthrough } from "./walkthrough";

const change = (part: Partial<DayState>) => update({ day: { ...state().day, ...part } });

const asked = latest();

/** Shows the cards of today, or of so many days before. `way` is the side from which the day slides in. */
export async function openDay(daysAgo = 0, way: DayState["way"] = ""): Promise<void> {
  endWalkthrough();
  const isLatest = asked();
  const { today, enrolledDay } = state().day;
  change({ ...firstDay, today, enrolledDay, daysAgo, way });
  const { student } = state();
  const cards = await outcomeOf(getPracticeCards({ daysAgo, studentID: student }));
  if (!isLatest()) return;
  const found = payloadOf(cards);
  if (!found) {
    change({ cards });
    return;
  }
  const { challengeDay = 0 } = found;
  const isOpening = daysAgo === 0 && way === "" && !student;
  const finished = isOpening ? takeFinished(found) : "";
  change({
    cards,
    today: found.challengeDay === undefined ? today : challengeDay + daysAgo,
    enrolledDay: found.enrolledDay ?? 0,
    order: orderOf(found, finished),
    encouragement: anyOf(encouragements(found, challengeDay)),
  });
  if (!student) {
    appLocalStorage.setItem("offset", -daysAgo);
    appLocalStorage.setItem("currentDay", state().day.today);
  }
  logScreenViewEventForApp(`Korvella/Dashboard/Day/${daysAgo}`, { isSC: true });
  if (isOpening) explainOnce();
  if (finished) {
    moveFinished(() => {
      const shown = payloadOf(state().day.cards);
      if (shown && isLatest()) change({ order: orderOf(shown) });
    });
  }
}

/**
 * The id of the practice that the member has just completed, if any. Its card stays in place for a moment before it
 * moves.
 */
function takeFinished(found: SummerDayCards): string {
  const last = localStore.get("lastAttemptedTestId") ?? "";
  const isFinished = Object.values(found.tests ?? {}).some(
    ({ practice }) => practice._id === last && isComplete(practice),
  );
  if (!isFinished) return "";
  localStore.remove("lastAttemptedTestId");
  const isSeen = appLocalStorage.getItem("dashboard-walkthrough");
  return isSeen && !isCalm() ? last : "";
}

function explainOnce(): void {
  const { day } = state();
  if (appLocalStorage.getItem("dashboard-walkthrough")) return;
  if (day.order.length === 0 && subjectsOf(day).finished === 0) return;
  appLocalStorage.setItem("dashboard-walkthrough", true);
  startWalkthrough();
}

/** Takes over what has been practised elsewhere, without a wait. */
async function renewDay(): Promise<void> {
  const { cards, daysAgo } = state().day;
  if (!payloadOf(cards)) return;
  const found = payloadOf(await outcomeOf(getPracticeCards({ daysAgo, studentID: state().student })));
  // Whatever has changed meanwhile is newer.
  if (found && cards === state().day.cards) change({ cards: { payload: found }, order: orderOf(found) });
}

/** Brings the dashboard up to date when the member comes back to it. On another day, the page loads again. */
export function followDay(): void {
  const opened = localDate(new Date());
  // Without network, as when a computer has just woken up, the browser would show its own page of failure.
  const reload = () => {
    if (phone.connectionType() === "none") window.addEventListener("online", reload, { once: true });
    else location.reload();
  };
  const look = (isBack: boolean) => {
    if (document.hidden || state().screen !== "dashboard") return;
    if (localDate(new Date()) !== opened) reload();
    else void (isBack ? openDay(state().day.daysAgo) : renewDay());
  };
  onReappear(look);
  const lookAtMidnight = () => {
    look(false);
    const now = new Date();
    const midnight = new Date(now.getFullYear(), now.getMonth(), now.getDate() + 1);
    setTimeout(lookAtMidnight, midnight.getTime() - now.getTime());
  };
  lookAtMidnight();
}

export const goToDayBefore = () => openDay(state().day.daysAgo + 1, "prev");
export const goToNextDay = () => openDay(state().day.daysAgo - 1, "next");

/** One step back inside the day; false when there is none. */
export function goBackInDay(): boolean {
  if (hasPanel(state())) closePanel();
  else if (hasStepInDay(state())) void openDay(0, "next");
  else return false;
  return true;
}

export const hasStepInDay = ({ day }: SummerState): boolean => day.daysAgo > 0;

/** Whether a panel lies over the dashboard, which Back closes first. */
export const hasPanel = ({ day, choice }: SummerState): boolean => day.studied !== null || choice !== null;

/** Runs before a practice opens, and notes it, so that its card can show when it is complete. */
export function beginPractice({ title, practice }: Card, address: string): void {
  if (!isComplete(practice)) localStore.set("lastAttemptedTestId", practice._id);
  announce(address, { title, subject: practice.encodedIDs?.[0] ?? "" });
  rememberPlace();
}

/** On the web site, a practice and its report lead back to the page from which the member left. */
export const rememberPlace = () => localStore.set("@zembrabackurl", hostAddress());

export function study(card: Card): void {
  change({ studied: card });
  logScreenViewEventForApp(`Korvella/Recommendations/${card.practice.encodedIDs?.[0]}`, { isSC: true });
}

export function skip({ practice }: Card): void {
  change({ refused: null });
  openChoice(practice.encodedIDs![0]!, practice.conceptNode?.stEID);
}

export function closePanel(): void {
  change({ studied: null });
  closeChoice();
}

/** Puts another concept in the place of a card, which comes back where that fails. */
export async function changeConcept(branch: string, encodedID: string): Promise<void> {
  closeChoice();
  change({ changing: branch, refused: null });
  const outcome = await outcomeOf(sendAs(state().member, () => changedCard(branch, encodedID)));
  const { cards, daysAgo, changing } = state().day;
  const known = payloadOf(cards);
  const card = payloadOf(outcome);
  // The member may have looked at another day meanwhile, so the card is changed in today's cards only.
  if (card && known && daysAgo === 0) {
    const tests = { ...known.tests, [branch]: card };
    change({ changing: changing === branch ? "" : changing, cards: { payload: { ...known, tests } } });
  } else if (changing === branch) {
    const reason = "failure" in outcome ? outcome.failure.message : TROUBLE;
    change({ changing: "", refused: { branch, encodedID, reason } });
  }
}

async function changedCard(branch: string, encodedID: string) {
  try {
    return (await updateSelectedConcept(branch, encodedID)).tests?.[branch];
  } catch (failure) {
    if ((failure as RequestFailure).reason !== "lost") throw failure;
    // The change may have reached the service, and only the reply got lost: the card then has the new concept.
    const card = (await getPracticeCards()).tests?.[branch];
    if (card?.practice.encodedIDs?.[0] !== encodedID) throw failure;
    return card;
  }
}
