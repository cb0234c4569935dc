import { maySend } from "../assessment/same-member";
import { arrangeDialogs } from "../components/dialog";
import type { AccountInfo } from "../content/account";
import { onComeBack } from "../platform/come-back";
import { draw } from "../platform/markup";
import { ae } from "../runtime/ae";
import { eventServiceConfig } from "../runtime/requests/event-service";
import { leadBack } from "../shell/links/way-back";
import { asksForCoach, loadSettings } from "./loading";
import { changeUnderWay } from "./saving";
import { start, state } from "./store";
import { accountSettings } from "./view";

/** Starts the app's own page: its Exit leads back to where it was opened. */
export function init(): void {
  followExit();
  const exit = document.querySelector<HTMLAnchorElement>("#backButton")!;
  exit.addEventListener("click", finishFirst);
  leadBack(exit);
  void loadForApp(document.querySelector<HTMLElement>("#settingContainer")!);
}

let isFinishing = false;

/** Exit waits for a change that is on its way, and stays where that fails; pressed again, it goes. */
async function finishFirst(event: MouseEvent): Promise<void> {
  const exit = event.currentTarget as HTMLAnchorElement;
  // The phone's Back takes nobody out of a field, and a name is saved when its field is left.
  (document.activeElement as HTMLElement | null)?.blur();
  const change = changeUnderWay();
  if (!change || isFinishing) return;
  event.preventDefault();
  isFinishing = true;
  if ((await change) === "saved") exit.click();
  isFinishing = false;
}

/** A tap on Exit is counted as the finger comes down: the page may be gone before it lifts. */
function followExit(): void {
  ae.services.orvexjs?.set("config", {
    ...eventServiceConfig(),
    declarativePlugin: { enabled: true, defaultDomEvent: "touchstart" },
  });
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
  // On a shared computer, Back must not show these settings to whoever has signed in since.
  onComeBack(() => void maySend({ uID: state().uID }));
  await loadSettings(getMember);
  if (asksForCoach() && state().coach.isShown) document.getElementById("summerChallenge")?.scrollIntoView();
}
