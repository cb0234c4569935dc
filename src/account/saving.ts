import { sendAs } from "../assessment/member/same-member";
import { outcomeOf } from "../components/outcome";
import type { RequestFailure } from "../runtime/requests/fetch-reply";
import { openSignIn } from "../shell/links/pages";
import { state, update } from "./store";

type Ending = "saved" | { trouble: string };

export const NO_SETTING =
  "Sorry, we could not update your setting right now. Please try again after some time.";

/** How many changes are on their way. */
let underWay = 0;
let last: Promise<Ending> | undefined;

/**
 * Changes something of the member whom the page shows, once the change before has ended. `trouble` says what to tell
 * the member of a refused or lost one.
 */
export function saveMeanwhile(request: () => Promise<unknown>, trouble: Trouble): Promise<Ending> {
  last = endOf(request, trouble, last);
  return last;
}

/** Does the same, and lets the page take no input meanwhile. */
export async function save(request: () => Promise<unknown>, trouble: Trouble): Promise<Ending> {
  update({ changes: state().changes + 1 });
  const ending = await saveMeanwhile(request, trouble);
  update({ changes: state().changes - 1 });
  return ending;
}

type Trouble = string | ((failure: RequestFailure) => string);

async function endOf(
  request: () => Promise<unknown>,
  trouble: Trouble,
  before?: Promise<Ending>,
): Promise<Ending> {
  underWay += 1;
  await before;
  const ended = await outcomeOf(sendAs({ uID: state().uID }, request));
  if ("failure" in ended && ended.failure.reason === "signed out") askToSignIn();
  underWay -= 1;
  if ("payload" in ended) return "saved";
  return { trouble: typeof trouble === "string" ? trouble : trouble(ended.failure) };
}

let isFinishing = false;

/**
 * For links out of the page: waits until a change is saved, then follows the link. If saving fails, the page stays, and
 * a second press leaves it.
 */
export async function finishFirst(event: MouseEvent): Promise<void> {
  const link = event.currentTarget as HTMLAnchorElement;
  // Leaving the name's field saves the name, but the phone's Back doesn't take the focus out of it.
  (document.activeElement as HTMLElement | null)?.blur();
  if (underWay === 0 || isFinishing) return;
  event.preventDefault();
  isFinishing = true;
  if ((await last) === "saved") link.click();
  isFinishing = false;
}

/** The app has a page for it; on the web site, a dialog opens over this page. */
export function askToSignIn(): void {
  if (assessment_configs.isApp()) openSignIn();
  else globalThis.signin?.alertToSignin("");
}
