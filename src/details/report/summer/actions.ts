import { challengeHome } from "../../../runtime/address/challenge-home";
import { showAnswers } from "../answers/actions";
import { logSummerView } from "../events";
import { report } from "../store";

export function reviewAnswers(): void {
  logSummerView(report(), "ReviewAnswers");
  showAnswers("all");
}

export function goToDashboard(): void {
  const dashboard = challengeHome();
  if (dashboard) location.assign(dashboard);
}
