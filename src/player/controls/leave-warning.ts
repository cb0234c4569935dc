import { makesWay } from "../../platform/late-code";
import { player } from "../store";
import { wouldLoseRun } from "./rules";

/** Asks whoever closes or leaves the page in the middle of an attempt. The app's pages have no such question. */
export function askBeforeLeaving(event: BeforeUnloadEvent): void {
  if (assessment_configs.isApp() || window !== window.parent || makesWay() || !wouldLoseRun(player())) return;
  event.preventDefault();
  event.returnValue = "Are you sure you want to exit? Nothing will be saved.";
}
