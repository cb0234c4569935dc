import type { Season } from "../assessment/season";
import type { AppView } from "../shell/app-state";

interface Opening {
  /** What the member saw last, or asked for; false when nobody has said. */
  stored: AppView | false;
  season: Pick<Season, "isOver">;
  isApp: boolean;
  /** A page of the web site frames this one. */
  isHosted: boolean;
  hasChosenSubjects: boolean;
}

/** With what home opens, where its address asks for nothing. Until the challenge is over, everybody is invited. */
export function openingView({ stored, season, isApp, isHosted, hasChosenSubjects }: Opening): AppView {
  const isSummer = stored === "enroll" || stored === "dashboard";
  if (season.isOver) return isSummer ? "browse" : stored || "browse";
  // Opened by itself on the web site, this is the place for the subjects.
  if (isApp ? hasChosenSubjects : !isHosted) return "browse";
  return stored || "enroll";
}
