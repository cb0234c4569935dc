import { arrangeDialogs } from "../components/dialog";
import type { AccountInfo } from "../content/account";
import { draw } from "../platform/markup";
import { leadBack } from "../shell/links/way-back";
import { asksForCoach, loadSettings } from "./loading";
import { start, state } from "./store";
import { accountSettings } from "./view";

/** Starts the app's own page: its Exit leads back to where it was opened. */
export function init(): void {
  leadBack(document.querySelector<HTMLAnchorElement>("#backButton")!);
  void loadForApp(document.querySelector<HTMLElement>("#settingContainer")!);
}

/** Shows the settings of the member who is signed in. */
export async function loadForApp(container: HTMLElement): Promise<void> {
  await load(container);
}

/** The same on a page of the web site, which knows its member already. */
export async function load(container: HTMLElement, getMember?: () => Promise<AccountInfo>): Promise<void> {
  start((state) => {
    draw(accountSettings(state), container);
    arrangeDialogs(container);
  });
  await loadSettings(getMember);
  if (asksForCoach() && state().coach.isShown) document.getElementById("summerChallenge")?.scrollIntoView();
}
