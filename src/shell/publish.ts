// These publish the members of the shell object when they load.
import "./index";
import "./menu/assessment-pages";
import "./sign-in-modal";
import { followEveryPage } from "./start/every-page";

/** Publishes the shell object, and starts what it does by itself. */
export function publishShell(): void {
  followEveryPage();
}
