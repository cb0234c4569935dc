import { sessionStore } from "../platform/storage";

const VISIT = "last-sign-in-visit";
const SHORT_WHILE = 60_000;

/**
 * Whether a page may send its guest to the web site's sign-in page unasked. Not again right after it did: the site may
 * know the visitor whom the service takes for a guest, and lead back at once, so that the two would go on for ever.
 */
export function maySendToSignIn(): boolean {
  const isBack = Date.now() - Number(sessionStore.get(VISIT)) < SHORT_WHILE;
  sessionStore.remove(VISIT);
  if (isBack) return false;
  // Without storage, the page can't know that it did.
  sessionStore.set(VISIT, String(Date.now()));
  return true;
}
