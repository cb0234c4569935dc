import { outcomeOf } from "../../components/outcome";
import { getSCFinalReport } from "../../content/summer";
import { localStore } from "../../platform/storage";
import { pages } from "../../runtime/address/pages";
import { type AppView, appLocalStorage, keepHomePlace } from "../../shell/app-state";
import { hostFrame } from "../../shell/host-frame";
import { setStatusBarColor } from "../../shell/links/external-links";
import { leaveStudent } from "../as-coach";
import { openOnSite } from "../host";
import { returnHome } from "../return-home";
import { state, update } from "../store";
import type { ReportState } from "./state";

const change = (part: Partial<ReportState>) => update({ report: { ...state().report, ...part } });

/** Shows what a summer came to. */
export async function openReport(year: ReportState["year"]): Promise<void> {
  setStatusBarColor();
  update({ screen: "report" });
  change({ year, found: "waiting" });
  change({ found: await outcomeOf(getSCFinalReport(`SC${year}`, { studentID: state().student })) });
}

export function explain(subject: string): void {
  const { explained } = state().report;
  change({ explained: explained === subject ? "" : subject });
}

/** A tap anywhere else puts it away. */
export function hideExplanation({ target }: Event): void {
  if (state().report.explained && !(target as Element).closest(".pie")) change({ explained: "" });
}

/** Makes home and the site's pages open with the challenge. */
function chooseChallenge(): void {
  localStore.set("practice-app-view", "enroll");
  localStore.set("referenceSC", "");
  appLocalStorage.setItem("practice-app-view", "enroll");
}

export function openChallenge(): void {
  chooseChallenge();
  if (hostFrame()) openOnSite("/summer");
  else location.assign(pages.home());
}

export function openSubjectsHome(): void {
  if (hostFrame()) {
    chooseChallenge();
    openOnSite(pages.browse());
    return;
  }
  appLocalStorage.setItem("practice-app-view", "browse");
  keepHomePlace();
  location.assign(pages.home());
}

export const openStudents = () => openOnSite("/summer/coach/2016");

export function leaveStudentsReport(): void {
  globalThis._zembra?.logEvent("VDQ_ACTION", {
    memberID: state().member.summerChallenge?.memberID,
    screen_name: "korvella_student_final_dashboard",
    action_type: "link",
    action_name: "coach_dashboard",
  });
  leaveStudent();
}

/** The view from which the report was opened in the app. On the site, the browser's Back knows that. */
function cameFrom(): AppView | null {
  if (!assessment_configs.isApp()) return null;
  const before = appLocalStorage.getItem("practice-back-view");
  if (before && !before.startsWith("report")) return before;
  // Without a stored view the member came from the subjects, which aren't stored once a summer is over.
  return state().report.year === "2016" ? "enroll" : "browse";
}

export const hasWayBackFromReport = (): boolean => cameFrom() !== null;

export function goBackFromReport(): boolean {
  const before = cameFrom();
  if (!before) return false;
  appLocalStorage.setItem("practice-back-view", "");
  returnHome(before);
  return true;
}
