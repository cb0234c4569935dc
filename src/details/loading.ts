import { getAttempts, getSummary } from "../assessment/attempts";
import { forgetScore, keptScore } from "../assessment/attempts/last-score";
import { getTest, type TestInfo } from "../assessment/attempts/tests";
import { type Member, memberHere } from "../assessment/member";
import { followMember } from "../assessment/member/same-member";
import type { Test, TestScore } from "../assessment/records";
import { deliverBeforeScores } from "../attempt/kept/opening";
import { type Ended, outcomeOf } from "../components/outcome";
import { lastTries, percentOf } from "../components/tries";
import { onComeBack } from "../platform/come-back";
import { reachable } from "../platform/windows";
import { readDetailsAddress, readReportAddress } from "../runtime/address/details-address";
import { hasPhoneWidth } from "../runtime/device";
import { isLaunched } from "../runtime/launch";
import { RequestFailure } from "../runtime/requests/fetch-reply";
import { maySendToSignIn } from "../runtime/sign-in-visit";
import { logScreenViewEventForApp } from "../shell/tracking/screen-views";
import { signInAddress } from "./links";
import { closeReport, missReport, openReport, showReport } from "./report";
import { type Found, findReport, noAttempts, reportOn } from "./report/load";
import { isAdaptive, titleOf } from "./shared/facts";
import { introduce } from "./shared/introduce";
import { findNext } from "./shared/next/load";
import { followStepsBack, passBy } from "./shared/pass-by";
import { collectionHere, hostWindow, readPlace } from "./shared/place";
import { asksForReport, namesAttempt, testOn } from "./state";
import { state, update } from "./store";

export async function begin(loadPlayer: () => Promise<void>): Promise<void> {
  readPage();
  void tryCookies();
  followStepsBack();
  onComeBack(loadAnew);
  if (!assessment_configs.isApp()) followMember();
  await deliverBeforeScores();
  await load();
  // A failure is ignored here, since the player reports what it can't load.
  if (testOn(state())) loadPlayer().catch(() => {});
}

/** Finds out where the page stands, and what it was opened for. */
export function readPage(): void {
  const address = readDetailsAddress(location.href);
  update({ address: { ...address, ...collectionHere(address) }, place: readPlace() });
}

/** Asked only among strangers: any page without encryption hears that it has no cookies, though it keeps them. */
async function tryCookies(): Promise<void> {
  const isAmongStrangers = reachable(window.top) === null;
  // Older browsers can't say.
  if (isAmongStrangers) update({ losesSession: (await document.hasStorageAccess?.()) === false });
}

/** Loads the page again if it still shows the player's first picture. */
function loadAnew(): void {
  if (!state().opening) return;
  update({ opening: null });
  void load();
}

/** Finds out what the page shows, and who looks at it. */
export async function load(): Promise<void> {
  const known = keptScore()?.testScore;
  if (known) beginReport(known);
  else update({ found: "waiting" });
  const asked = memberHere();
  const found = await outcomeOf(find());
  const isOpen = state().isReport && "failure" in found && !isForMembers(found.failure, await asked);
  if (isOpen) missReport(found);
  else await show(found, asked);
}

export async function show(found: Ended<Found>, asked = memberHere()): Promise<void> {
  // The learner may go on with the attempt, and another member may open this page next: neither is to see it again.
  forgetScore();
  if ("payload" in found && found.payload.page === "report") {
    const { report } = found.payload;
    // Before its practice, this page was another one. Now it would show the report once more that was just left.
    passBy(report.testScore._id);
    const member = await asked;
    if (!state().isReport) beginReport(report.testScore);
    showReport(report, member);
    return;
  }
  if ("failure" in found && isForMembers(found.failure, await asked)) {
    if (state().isReport) closeReport();
    update({ isReport: false });
    const member = await asked;
    // A member is signed in already, but the attempt is somebody else's.
    if (member) update({ member, found: { payload: { page: "not yours" } } });
    else askToSignIn();
    return;
  }
  if (state().isReport) closeReport();
  update({ found, isReport: false });
  const test = testOn(state());
  if (test) tellOf(test);
  if (test && !isAdaptive(test)) {
    assessment_configs.setAdaptive(false);
    void loadTries();
    void loadNext(test);
  }
  update({ member: await asked });
}

/** Whether the visitor has to sign in first. The service also refuses attempts to guests without saying so. */
const isForMembers = ({ reason }: RequestFailure, member: Member | null) =>
  reason === "signed out" || (reason === "refused" && member === null && namesAttempt(state().address));

function askToSignIn(): void {
  if (!assessment_configs.isApp() && maySendToSignIn()) location.assign(signInAddress());
  else update({ found: { payload: { page: "for members" } } });
}

function tellOf(test: Test): void {
  const { address, place } = state();
  introduce(test, address, place);
  if (assessment_configs.isApp())
    logScreenViewEventForApp(`ConceptDashboard/${titleOf(test)}/${test.encodedIDs?.[0] ?? ""}`);
  if (place.isFramed && !address.isEmbed && !isLaunched(address))
    hostWindow()?.document.querySelector(".testAttempt")?.classList.add("disable");
}

function beginReport(testScore: TestScore): void {
  update({ isReport: true });
  openReport({ address: reportAddress(), place: state().place, testScore }, { container: container(), load });
}

async function find(): Promise<Found> {
  const { address, place } = state();
  if (asksForReport(address, place)) return findReport(reportAddress());
  const goesBySkill = assessment_configs.isAdaptive() && address.testType !== "quiz";
  return pageOf(
    await getTest({
      ...address,
      adaptive: goesBySkill,
      nextPractice: goesBySkill,
      "smartphone-ready-only": hasPhoneWidth(),
    }),
  );
}

/** A learner who has tried the test sees how that went. */
export async function pageOf(info: TestInfo): Promise<Found> {
  const { address, place } = state();
  const { attempts = [], pointsAndAwards } = info.test;
  if (place.isTeachers) return { page: "details", info };
  // A quiz has no points. Its details show its attempts, where the address doesn't ask for these alone.
  if (pointsAndAwards?.testScoreID || (address.attemptPage && attempts.length > 0))
    return reportOn(info, reportAddress());
  return address.attemptPage ? noAttempts(info.test) : { page: "details", info };
}

/**
 * Shows the attempt that the page's address asks for. `testScoreId` replaces the id in the address; "" lets the attempt
 * be found by its place.
 */
export async function showReportOf({ testScoreId }: { testScoreId?: string } = {}): Promise<void> {
  const address = reportAddress();
  const testScoreID = testScoreId ?? address.testScoreID;
  await show(await outcomeOf(findReport({ ...address, testScoreID })));
}

/** Says that there is nothing to show, and why. */
export const showError = (message = ""): Promise<void> =>
  show({ failure: new RequestFailure(message, "refused", undefined, { message }) });

const container = () => document.getElementById("appContainer")!;

/** The page's address as the report reads it. In the summer challenge, the report is always a page of its own. */
function reportAddress() {
  const address = readReportAddress(location.href);
  return { ...address, ...collectionHere(address), isPageView: address.isPageView || address.isSC };
}

const MOST_TRIES = 5;

export async function loadTries(): Promise<void> {
  const test = testOn(state());
  if (!test?.attempts?.length) return;
  update({ tries: "waiting" });
  const [tries, best] = await Promise.all([
    outcomeOf(getAttempts({ testId: test._id })),
    // The tries can be shown without the summary.
    getSummary({ testId: test._id, includeLatest: false }).catch(() => null),
  ]);
  if ("failure" in tries) update({ tries: tries.failure.reason === "lost" ? tries : null });
  else {
    const highest = best?.summary.highestScore;
    showTries(tries.payload.testScores, highest && percentOf(highest));
  }
}

export function showTries(attempts: TestScore[], best = 0): void {
  const shown = lastTries(attempts, MOST_TRIES);
  update({ tries: shown.length > 0 ? { payload: { shown, best } } : null });
}

async function loadNext(test: Test): Promise<void> {
  const { address } = state();
  if (!test.attemptsCount || !address.showNextPractice || address.isEmbed || isLaunched(address)) return;
  // Without an answer, the page just doesn't show what follows.
  update({ next: await findNext(address, test).catch(() => null) });
}
