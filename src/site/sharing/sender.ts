import type { Member } from "../../assessment/member";
import { whoIsHere } from "../../assessment/same-member";
import { RequestFailure } from "../../runtime/requests/fetch-reply";

const GONE = "You aren't signed in here any more. Sign in again in another tab, then try again.";

/**
 * Sends in the name of whoever is signed in now: the site's pages don't know them, and in another tab somebody else may
 * take their place.
 */
export function sendingAsNow(service: string) {
  let sender: Member | null = null;
  const knowSender = async () => {
    sender ??= await whoIsHere(service);
    return sender?.uID;
  };
  // What is lost is asked for once more before anything leaves.
  knowSender().catch(() => {});

  return async <Reply>(send: () => Promise<Reply>): Promise<Reply> => {
    const uID = await knowSender();
    const isSame = uID !== undefined && (await whoIsHere(service))?.uID === uID;
    if (!isSame) throw new RequestFailure(GONE, "signed out", undefined, { message: GONE });
    return send();
  };
}
