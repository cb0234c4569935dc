import { isLaunched } from "../../runtime/launch";
import type { RunState } from "../run/state";

/** Where the player's page stands. */
export interface Surroundings {
  isAdaptive: boolean;
  isFramed: boolean;
  /** The context of the learning platform that launched the page. */
  appContext: string;
}

/** What a practice may offer beside its questions. */
export function offersOf(run: RunState, { isAdaptive, isFramed, appContext }: Surroundings) {
  const isAlone = !isFramed || run.isInPracticeWidget;
  const isOpen = isAdaptive && !run.isEmbed;
  return {
    memoryBoost: isOpen && isAlone && run.isStudent && !isLaunched(run),
    diagnostic: isOpen && (isAlone || isLaunched(run) || isLaunched({ context: appContext })),
  };
}
