import type { Member } from "../assessment/member";
import { localStore } from "../platform/storage";
import { log } from "../runtime/log";
import { appLocalStorage } from "./app-state";

/** In the summer, the app opens with the challenge unless this member has chosen the subjects on this phone. */
export const hasChosenSubjects = ({ login }: Pick<Member, "login">): boolean =>
  localStore.get("browseView") === "true" && localStore.get("currentUser") === login;

export function chooseSubjects({ login = "" }: Pick<Member, "login">): void {
  appLocalStorage.setItem("practice-app-view", "browse");
  keep("browseView", "true");
  keep("currentUser", login);
}

/**
 * Notes that a member who has just joined goes on without a coach. An earlier choice of the subjects was another
 * member's.
 */
export function skipCoach({ login = "" }: Pick<Member, "login">): void {
  keep("browseView", "false");
  keep("coachskip", "true");
  keep("currentUser", login);
}

/** A notice leads to the dashboard, whatever was chosen before. */
export function chooseDashboard(): void {
  appLocalStorage.setItem("practice-app-view", "dashboard");
  keep("browseView", "false");
}

function keep(name: string, value: string): void {
  try {
    localStore.set(name, value);
  } catch (error) {
    log(error); // a full phone must not hold the member here
  }
}
