import { failureOf, outcomeOf } from "../components/outcome";
import type { RequestFailure } from "../runtime/requests/fetch-reply";
import { openSignIn } from "../shell/links/pages";
import { state, update } from "./store";

/**
 * Waits for the end of a change, while the page takes no input. `trouble` says what to tell the member of a refused or
 * lost one.
 */
export async function save(
  sent: Promise<unknown>,
  trouble: string | ((failure: RequestFailure) => string),
): Promise<"saved" | { trouble: string }> {
  update({ changes: state().changes + 1 });
  const failure = failureOf(await outcomeOf(sent));
  update({ changes: state().changes - 1 });
  if (!failure) return "saved";
  if (failure.reason === "signed out") askToSignIn();
  return { trouble: typeof trouble === "string" ? trouble : trouble(failure) };
}

/** The web site asks over its page, and stays on it. */
export function askToSignIn(): void {
  if (assessment_configs.isApp()) openSignIn();
  else globalThis.signin?.alertToSignin("");
}
