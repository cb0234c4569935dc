import { localStore } from "../../../platform/storage";
import { pages } from "../../../runtime/address/pages";
import { returnAddress } from "../../../runtime/address/return-address";
import { showAnswers } from "../answers/actions";
import { logSummerView } from "../events";
import { report } from "../store";

export function reviewAnswers(): void {
  logSummerView(report(), "ReviewAnswers");
  showAnswers("all");
}

/** The site keeps where the challenge was left. */
export function goToDashboard(): void {
  const dashboard = assessment_configs.isApp()
    ? pages.home()
    : returnAddress(localStore.get("@zembrabackurl"));
  if (dashboard) location.assign(dashboard);
}
