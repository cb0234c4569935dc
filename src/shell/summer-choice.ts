import type { Member } from "../assessment/member";
import { localStore } from "../platform/storage";
import { appLocalStorage } from "./app-state";

/** In the summer, the app opens with the challenge unless this member has chosen the subjects on this phone. */
export const hasChosenSubjects = ({ login }: Pick<Member, "login">): boolean =>
  localStore.get("browseView") === "true" && localStore.get("currentUser") === login;

export function chooseSubjects({ login = "" }: Pick<Member, "login">): void {
  appLocalStorage.setItem("practice-app-view", "browse");
  localStore.set("browseView", "true");
  localStore.set("currentUser", login);
}

/** For whoever has joined before the start: home opens with the subjects until then. */
export function waitWithSubjects(): void {
  appLocalStorage.setItem("practice-app-view", "browse");
  appLocalStorage.setItem("isWaiting", true);
}

/** Once the challenge has begun, home opens with the day's practice. */
export function endWaiting(): void {
  const { getItem, setItem } = appLocalStorage;
  if (!getItem("isWaiting")) return;
  setItem("isWaiting", false);
  for (const view of ["practice-app-view", "practice-back-view"] as const)
    if (getItem(view) === "browse") setItem(view, "");
}

/**
 * Notes that a member who has just joined goes on without a coach. An earlier choice of the subjects was another
 * member's.
 */
export function skipCoach({ login = "" }: Pick<Member, "login">): void {
  localStore.set("browseView", "false");
  localStore.set("coachskip", "true");
  localStore.set("currentUser", login);
}

/** A notice leads to the dashboard, whatever was chosen before. */
export function chooseDashboard(): void {
  appLocalStorage.setItem("practice-app-view", "dashboard");
  localStore.set("browseView", "false");
}
