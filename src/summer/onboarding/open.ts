import { setStatusBarColor } from "../../shell/links/external-links";
import { logScreenViewEventForApp } from "../../shell/tracking/screen-views";
import { tellHost } from "../host";
import { state, update } from "../store";
import { beginningFor, firstOnboarding, type Onboarding } from "./state";

/** Lets a new member choose, before their first day. */
export function openOnboarding(): void {
  open({ step: "start" });
  logScreenViewEventForApp("Korvella/Onboard/Subjects", { isSC: true });
}

/** Lets a member add and remove subjects, and leads back to the dashboard. */
export function openSubjects(): void {
  open({ step: "subjects", isEditing: true });
  logScreenViewEventForApp("Korvella/ChangeSubject", { isSC: true });
}

let isTold = false;

function open(beginning: Partial<Onboarding>): void {
  const onboarding = { ...firstOnboarding, ...beginningFor(state().member), ...beginning };
  setStatusBarColor();
  update({ screen: "onboarding", onboarding });
  if (!isTold) tellHost("/summer/subjects/");
  isTold = true;
}
