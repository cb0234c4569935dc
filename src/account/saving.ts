import { maySend } from "../assessment/same-member";
import { type Ended, outcomeOf } from "../components/outcome";
import type { RequestFailure } from "../runtime/requests/fetch-reply";
import { openSignIn } from "../shell/links/pages";
import { state, update } from "./store";

let last: Promise<Ended<unknown>> | null = null;

/** The last change, as long as it is on its way. */
export const changeUnderWay = () => last;

/** Changes something of the member whom the page shows. */
export async function sendChange<Payload>(request: () => Promise<Payload>): Promise<Ended<Payload>> {
  const sent = endOf(request);
  last = sent;
  const ended = await sent;
  if (last === sent) last = null;
  return ended;
}

async function endOf<Payload>(request: () => Promise<Payload>): Promise<Ended<Payload>> {
  // Where somebody else is signed in by now, the page is on its way out, and says nothing more.
  if (!(await maySend({ uID: state().uID }))) await new Promise(() => {});
  const ended = await outcomeOf(request());
  if ("failure" in ended && ended.failure.reason === "signed out") askToSignIn();
  return ended;
}

/** The same, while the page takes no input. `trouble` says what to tell the member of a refused or lost change. */
export async function save(
  request: () => Promise<unknown>,
  trouble: string | ((failure: RequestFailure) => string),
): Promise<"saved" | { trouble: string }> {
  update({ changes: state().changes + 1 });
  const ended = await sendChange(request);
  update({ changes: state().changes - 1 });
  if ("payload" in ended) return "saved";
  return { trouble: typeof trouble === "string" ? trouble : trouble(ended.failure) };
}

/** The web site asks over its page, and stays on it. */
export function askToSignIn(): void {
  if (assessment_configs.isApp()) openSignIn();
  else globalThis.signin?.alertToSignin("");
}
