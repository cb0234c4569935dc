import type { Member } from "../assessment/member";
import { followMemberInTabs } from "../assessment/member/same-member";
import { seasonOf } from "../assessment/member/season";
import { nothingThere } from "../components/outcome";
import type { ChallengeMember } from "../content/summer";
import { loadLate, regainCode } from "../platform/late-code";
import { draw, html, nothing } from "../platform/markup";
import { phone } from "../platform/phone";
import { localStore } from "../platform/storage";
import { readAddress } from "../runtime/address/page-address";
import { useResponseCache } from "../runtime/cache/cache-hooks";
import { type AppView, appLocalStorage } from "../shell/app-state";
import { asksForAssignments } from "../shell/home-view";
import { hostFrame } from "../shell/host-frame";
import { endWaiting, hasChosenSubjects } from "../shell/summer-choice";
import { launchAppView, loadPractice } from "./load-practice";
import { openingView } from "./opening-view";
import { showSubjects } from "./subjects";

/** A screen that takes the place of home, and comes only when it is needed. */
type OtherScreen = () => Promise<(member: Member, view: AppView) => void>;

export function startHome(others: { summer: OtherScreen }): void {
  useResponseCache();
  const show = () => showHome(others);
  // The web site's pages have no phone to wait for.
  if (assessment_configs.isApp()) phone.ready(show);
  else show();
}

/**
 * My Assignments where the address asks for them; else the summer challenge, or the subjects. Only the subjects
 * come with the page: most learners wait for them.
 */
function showHome(others: { summer: OtherScreen }): void {
  const failed = () => showFailure(() => regainCode().then(() => showHome(others)));
  // Empties the page, so that its loader shows again.
  draw(nothing, document.body);
  loadPractice((member) => {
    followMemberInTabs(member);
    if (wantsStudents(member)) {
      (window.top ?? window).location.replace("/summer/coach/");
      return;
    }
    const view = viewFor(member);
    if (view === "browse") {
      showSubjects(member);
      launchAppView();
      return;
    }
    const loaded =
      view === "assignment"
        ? loadLate(() => import("./assignments")).then(({ showAssignments }) => showAssignments)
        : others.summer();
    loaded.then((showScreen) => {
      showScreen(member, view);
      launchAppView();
    }, failed);
  }, failed);
}

/** A coach has tapped the challenge's icon on the site, and has somebody to look after. */
function wantsStudents(member: ChallengeMember): boolean {
  const iconTap = "summerChallengeIconClick";
  if (localStore.get(iconTap) !== "true") return false;
  if (!member.summerChallenge?.myStudents?.length) return false;
  // On a full device, the longer word may find no room. The tap mustn't lead there again for ever.
  if (!localStore.set(iconTap, "false")) localStore.remove(iconTap);
  const { isOn, isOver } = seasonOf(member);
  return isOn || isOver;
}

/** What home showed last. For members who were in My Assignments, that is what they had come from. */
function storedView(): AppView | false {
  const { getItem } = appLocalStorage;
  const view = getItem("practice-app-view");
  return view === "assignment" ? getItem("practice-back-view") : view;
}

function viewFor(member: Member) {
  const season = seasonOf(member);
  if (season.isOn) endWaiting();
  if (asksForAssignments()) return "assignment";
  const isApp = assessment_configs.isApp();
  const isCoached = readAddress().parameters.coachView === "true";
  const hostPath = hostFrame()?.ownerDocument.location.pathname ?? null;
  const view = openingView({
    stored: storedView(),
    season,
    isApp,
    hostPath,
    isCoached,
    hasChosenSubjects: hasChosenSubjects(member),
  });
  // The site's own pages remember by themselves what they show.
  if (!isCoached && (isApp || hostPath !== null)) {
    // After the summer, the subjects are all there is. Stored as a choice, they would hide the next summer's
    // invitation.
    appLocalStorage.setItem("practice-app-view", season.isOver && view === "browse" ? "" : view);
  }
  return view;
}

function showFailure(again: () => void): void {
  draw(
    html`<main class="page">
      <div role="alert">
        ${nothingThere({
          title: "We can't reach Zembra right now",
          text: "Check your connection, then try again.",
          wayOn: html`<button type="button" class="button" @click=${again}>Try again</button>`,
        })}
      </div>
    </main>`,
    document.body,
  );
}
