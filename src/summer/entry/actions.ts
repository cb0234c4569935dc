import { sendAs } from "../../assessment/member/same-member";
import { seasonOf } from "../../assessment/member/season";
import { failureOf, outcomeOf } from "../../components/outcome";
import { type ChallengeMember, enrollSCUser, getUserInfo } from "../../content/summer";
import { localStore } from "../../platform/storage";
import { pages } from "../../runtime/address/pages";
import { appLocalStorage, keepHomePlace } from "../../shell/app-state";
import { setStatusBarColor } from "../../shell/links/external-links";
import { slots } from "../../shell/slots";
import { chooseSubjects, waitWithSubjects } from "../../shell/summer-choice";
import { chooseCoach } from "../coach-choice/actions";
import { openDashboard } from "../dashboard/open";
import { isCoachesPage, leadSiteTo, tellHost } from "../host";
import { invitations } from "../invitations/actions";
import { openOnboarding } from "../onboarding/open";
import { returnHome } from "../return-home";
import { state, update } from "../store";
import { firstEntry } from "./state";

export const invite = invitations({
  state: () => state().invitations,
  change: (part) => update({ invitations: { ...state().invitations, ...part } }),
  member: () => state().member,
});

/** Shows what comes next for a member: the invitation, the countdown, the subjects to choose, or today's cards. */
export function begin(member: ChallengeMember): void {
  slots._summerChallenge = member.summerChallenge;
  update({ member, entry: { ...firstEntry, now: Date.now() } });
  // The colour of the sky in the picture at the top.
  setStatusBarColor("#C7F0F3");
  const { isOn, isEnrolled } = seasonOf(member);
  if (isCoachesPage(member)) {
    if (Date.parse(member.summerChallenge?.scStartDate ?? "") <= Date.now()) {
      leadSiteTo("/summer/coach/");
      return;
    }
    update({ screen: "countdown" });
    countDown();
    return;
  }
  if (!isEnrolled) tellHost("/summer/authenticated/");
  const reference = takeReference();
  if (reference === "report") openLastReport();
  else if (!isEnrolled) {
    update({ screen: reference === "accept" ? "joining" : "invitation" });
    if (reference === "accept") void accept();
  } else if (!isOn) {
    update({ screen: "countdown" });
    countDown();
  } else if (member.summerChallenge?.branches?.length) openDashboard();
  else openOnboarding();
}

/** What the member asked for before signing in. It is forgotten at once, so that it happens only once. */
function takeReference(): string | null {
  const reference = appLocalStorage.getItem("referenceSC") || localStore.get("referenceSC");
  appLocalStorage.setItem("referenceSC", "");
  localStore.remove("referenceSC");
  return reference;
}

/** Opens last summer's report on the home page, which remembers it for a reload. */
export function openLastReport(): void {
  appLocalStorage.setItem("practice-back-view", "enroll");
  appLocalStorage.setItem("practice-app-view", "report2016");
  tellHost("/summer/2016/");
  // On the site, Back leads through the site's own pages, so this one leaves no entry in the history.
  if (assessment_configs.isApp()) location.assign(pages.home());
  else location.replace(pages.home());
}

export async function accept(): Promise<void> {
  if (state().entry.isJoining) return;
  update({ entry: { ...firstEntry, isJoining: true } });
  const outcome = await outcomeOf(sendAs(state().member, join));
  if ("payload" in outcome) goOn({ ...state().member, summerChallenge: outcome.payload.summerChallenge });
  else update({ screen: "invitation", entry: { ...firstEntry, failure: failureOf(outcome)! } });
}

/** Learners who join before the start may name a coach meanwhile. */
function goOn(member: ChallengeMember): void {
  const { isOn, isEnrolled } = seasonOf(member);
  if (!isEnrolled || isOn || member.summerChallenge?.coachEmail) {
    begin(member);
    return;
  }
  update({ member, entry: firstEntry });
  chooseCoach(() => begin(state().member));
}

/**
 * Joins the challenge. If the member has joined on another device, the reply lacks the member, who is then asked for.
 */
async function join(): Promise<ChallengeMember> {
  const { member } = await enrollSCUser();
  return member ?? (await getUserInfo()).member ?? state().member;
}

/** Opens the subjects, now and at each start until the member asks for the challenge again. */
export function decline(): void {
  chooseSubjects(state().member);
  openSubjects();
}

/** Opens the subjects, or one of them, in place of the countdown. */
export function practiceMeanwhile(subject?: string): void {
  waitWithSubjects();
  openSubjects(subject);
}

function openSubjects(subject = ""): void {
  keepHomePlace({ subject });
  // So that Back doesn't lead to the declined invitation, or to the countdown.
  location.replace(pages.home());
}

function countDown(): void {
  const start = Date.parse(state().member.summerChallenge?.scStartDate ?? "");
  const timer = setInterval(() => {
    const now = Date.now();
    update({ entry: { ...state().entry, now } });
    // Written this way round, since without a date `start` isn't a number.
    if (!(now >= start)) return;
    clearInterval(timer);
    // Now the challenge has begun, and the page with it.
    location.reload();
  }, 1000);
}

/** The view from which the menu has led here, if it was the subjects or the assignments. */
const cameFrom = () => {
  const before = appLocalStorage.getItem("practice-back-view");
  return before === "browse" || before === "assignment" ? before : null;
};

export const hasWayBackFromEntry = (): boolean => cameFrom() !== null;

/** Back to where the menu led here from; false when there is nothing to go back to. */
export function goBackFromEntry(): boolean {
  const before = cameFrom();
  appLocalStorage.setItem("practice-back-view", before ? "enroll" : "");
  if (!before) return false;
  returnHome(before);
  return true;
}
