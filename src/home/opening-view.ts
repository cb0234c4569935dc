import type { Season } from "../assessment/member/season";
import type { AppView } from "../shell/app-state";

interface Opening {
  /** What the member saw last or asked for; false when nothing is stored. */
  stored: AppView | false;
  season: Pick<Season, "isOver"> & Partial<Season>;
  isApp: boolean;
  /** The path of the web site's page that frames this one; null where none does. */
  hostPath: string | null;
  /** A coach looks at a student's summer. */
  isCoached?: boolean;
  hasChosenSubjects: boolean;
}

/**
 * What home opens with, unless its address asks for something. Until the challenge is over, that is the invitation to
 * it.
 */
export function openingView(opening: Opening): AppView {
  const { stored, season, isApp, hostPath, isCoached, hasChosenSubjects } = opening;
  if (hostPath && /\/summer\/(coach\/)?2016/.test(hostPath)) return "report2016";
  if (isCoached) return season.isOver ? "report2017" : "dashboard";
  // On the web site, only framed pages show the challenge.
  if (!isApp && hostPath === null) return "browse";
  if (season.isOver) {
    if (hostPath?.includes("/summer")) return "report2017";
    return stored === "enroll" || stored === "dashboard" ? "browse" : stored || "browse";
  }
  if (isApp && hasChosenSubjects) return "browse";
  // A stored report of this summer can't be right before it is over.
  if (stored === "report2017") return "enroll";
  // Last year's report is shown in the app until this challenge begins; the site has a page of its own for it.
  if (stored === "report2016" && (!isApp || season.isOn)) return "enroll";
  return stored || "enroll";
}
