import { onComeBack, onReappear } from "../../platform/come-back";
import { fetchReply, RequestFailure } from "../../runtime/requests/fetch-reply";
import { type Member, type MemberInfo, MY_INFO, memberHere } from ".";

/** The member for whom the page was drawn. Before anybody has signed in, and for a guest, there is no id. */
type Shown = Pick<Member, "uID"> | null | undefined;

/**
 * Who is signed in now, or null: in another tab, somebody else may have signed in since the page was drawn. Without an
 * answer it raises a lost `RequestFailure`, as the request that was to follow would have. `service` is as for
 * `fetchReply`.
 */
export async function whoIsHere(service?: string): Promise<Member | null> {
  try {
    const info = await fetchReply<MemberInfo | undefined>(MY_INFO, {
      service,
      // Where the page doesn't name it, the app's own setting holds.
      ...(service && { withCredentials: true }),
    });
    return info?.member ?? null;
  } catch (failure) {
    const { message, reason, status } = failure as RequestFailure;
    if (reason === "signed out") return null;
    // A service in trouble doesn't say who is here, so this counts as lost: another try may succeed.
    throw new RequestFailure(message, "lost", status);
  }
}

/** Whether the member whom the page was drawn for is the one who is signed in. Raises what `whoIsHere` does. */
export const isStillHere = async (shown: Shown): Promise<boolean> => (await whoIsHere())?.uID === shown?.uID;

/**
 * Sends something in the name of the member whom the page shows. It ends as `send` does, or lost where nobody knows who
 * is here. The page of somebody else is loaded again as theirs, and nothing more happens on it.
 */
export async function sendAs<Reply>(shown: Shown, send: () => Promise<Reply>): Promise<Reply> {
  if (await isStillHere(shown)) return send();
  location.reload();
  return new Promise(() => {});
}

/** Loads the page again if somebody else has signed in since. Without an answer, it stays. */
export async function renewForOthers(shown: Shown): Promise<void> {
  const isSame = await isStillHere(shown === undefined ? await memberHere() : shown).catch(() => true);
  if (!isSame) location.reload();
}

/** Whoever goes back finds the page as the browser kept it, and it may be another member's. */
export function followMember(shown?: Shown): void {
  onComeBack(() => void renewForOthers(shown));
}

/** The same for whoever comes back from another tab: what a list asks for now would be another member's. */
export function followMemberInTabs(shown?: Shown): void {
  onReappear(() => void renewForOthers(shown));
}

const GONE = "You aren't signed in here any more. Sign in again in another tab, then try again.";

/**
 * Makes the operation that sends in the name of whoever is signed in now, for the web site's pages, which don't know
 * them. They aren't ours to load again: where somebody else has taken the member's place, it raises a `RequestFailure`.
 */
export function sendingAsNow(service = globalThis.API_SERVER_URL ?? "") {
  let sender: Member | null = null;
  const knowSender = async () => {
    sender ??= await whoIsHere(service);
    return sender?.uID;
  };
  // Asked now, so that the first send needn't wait. If it fails, `knowSender` asks again before anything is sent.
  knowSender().catch(() => {});

  return async <Reply>(send: () => Promise<Reply>): Promise<Reply> => {
    const uID = await knowSender();
    const isSame = uID !== undefined && (await whoIsHere(service))?.uID === uID;
    if (!isSame) throw new RequestFailure(GONE, "signed out", undefined, { message: GONE });
    return send();
  };
}
