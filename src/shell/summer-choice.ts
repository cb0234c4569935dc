import type { Member } from "../assessment/member";
import { localStore } from "../platform/storage";
import { log } from "../runtime/log";
import { appLocalStorage } from "./app-state";

/** In the summer, the app opens with the challenge, but for who has chosen the subjects. Others on this phone haven't. */
export const hasChosenSubjects = ({ login }: Pick<Member, "login">): boolean =>
  localStore.get("browseView") === "true" && localStore.get("currentUser") === login;

export function chooseSubjects({ login = "" }: Pick<Member, "login">): void {
  appLocalStorage.setItem("practice-app-view", "browse");
  try {
    localStore.set("browseView", "true");
    localStore.set("currentUser", login);
  } catch (error) {
    log(error); // a full phone must not hold the member here
  }
}
