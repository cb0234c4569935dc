import { maySend } from "../assessment/same-member";
import { outcomeOf } from "../components/outcome";
import type { RequestFailure } from "../runtime/requests/fetch-reply";
import { openSignIn } from "../shell/links/pages";
import { state, update } from "./store";

let last: Promise<"saved" | { trouble: string }> | null = null;

/** The end of a change that is on its way; null when there is none. */
export const changeUnderWay = () => (state().changes > 0 ? last : null);

/**
 * Changes something of the member whom the page shows, which takes no input meanwhile. `trouble` says what to tell
 * the member of a refused or lost change.
 */
export function save(
  request: () => Promise<unknown>,
  trouble: Trouble,
): Promise<"saved" | { trouble: string }> {
  update({ changes: state().changes + 1 });
  last = endOf(request, trouble);
  return last;
}

type Trouble = string | ((failure: RequestFailure) => string);

async function endOf(request: () => Promise<unknown>, trouble: Trouble) {
  // Where somebody else is signed in by now, the page is on its way to become theirs, and says nothing more.
  if (!(await maySend({ uID: state().uID }))) await new Promise(() => {});
  const ended = await outcomeOf(request());
  if ("failure" in ended && ended.failure.reason === "signed out") askToSignIn();
  update({ changes: state().changes - 1 });
  if ("payload" in ended) return "saved" as const;
  return { trouble: typeof trouble === "string" ? trouble : trouble(ended.failure) };
}

/** The web site asks over its page, and stays on it. */
export function askToSignIn(): void {
  if (assessment_configs.isApp()) openSignIn();
  else globalThis.signin?.alertToSignin("");
}
