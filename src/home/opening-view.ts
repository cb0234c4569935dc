import type { Season } from "../assessment/season";
import type { AppView } from "../shell/app-state";

interface Opening {
  /** What the member saw last, or asked for; false when nobody has said. */
  stored: AppView | false;
  season: Pick<Season, "isOver"> & Partial<Season>;
  isApp: boolean;
  /** The path of the web site's page that frames this one; null where none does. */
  hostPath: string | null;
  /** A coach looks at a student's summer. */
  isCoached?: boolean;
  hasChosenSubjects: boolean;
}

/** With what home opens, where its address asks for nothing. Until the challenge is over, everybody is invited. */
export function openingView(opening: Opening): AppView {
  const { stored, season, isApp, hostPath, isCoached, hasChosenSubjects } = opening;
  if (hostPath && /\/summer\/(coach\/)?2016/.test(hostPath)) return "report2016";
  if (isCoached) return season.isOver ? "report2017" : "dashboard";
  // Opened by itself on the web site, this is the place for the subjects.
  if (!isApp && hostPath === null) return "browse";
  if (season.isOver) {
    if (hostPath?.includes("/summer")) return "report2017";
    return stored === "enroll" || stored === "dashboard" ? "browse" : stored || "browse";
  }
  if (isApp && hasChosenSubjects) return "browse";
  // It was open after another summer.
  if (stored === "report2017") return "enroll";
  // Last year's report is for the time before the start, and for the site's own page of it.
  if (stored === "report2016" && (!isApp || season.isOn)) return "enroll";
  return stored || "enroll";
}
