import { isAdaptive } from "../../attempt/course";
import { isTouchEnabled } from "../../runtime/device";
import { namePage } from "../../runtime/page-name";
import type { PlayerState } from "../state";

/** The classes by which styles, and the pages around the player, know what kind of page this is. */
function bodyClasses({ run, controls }: PlayerState): Record<string, boolean> {
  const isApp = assessment_configs.isApp();
  return {
    touchEnabled: isTouchEnabled(),
    "app-view": isApp,
    "no-tap-highlight": isApp,
    "sc-view": isApp && run.testId !== "",
    "test-mobile-view": controls.mobileView && !controls.iosTabletView,
    "test-desktop-view": !controls.mobileView,
    "test-adaptive-view": isAdaptive() && run.isZEMBRACreated,
    practice: run.testType === "practice" || run.testType === "",
    "guided-practice": run.isGuidedPractice,
    preview: run.isPreview !== "",
    embed: run.isEmbed,
    "widget-view": run.isInPracticeWidget,
  };
}

export function markPage(state: PlayerState): void {
  const { run, controls } = state;
  for (const [name, isOn] of Object.entries(bodyClasses(state))) document.body.classList.toggle(name, isOn);
  document.documentElement.classList.toggle("mobile-view", controls.mobileView);
  if (run.testTitle) namePage(run.testTitle);
}
