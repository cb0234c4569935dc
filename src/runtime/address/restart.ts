import { ownPart } from "./page-address";

// An address can ask for a practice to begin anew. It does so once, and only after the learner has agreed: a mere link
// must not throw progress away.

const AGREED = "restartAgreed";

/** The learner has said on this page that the next one may do it. */
export function agreeToRestart(): void {
  try {
    sessionStorage.setItem(AGREED, "true");
  } catch {
    // Without storage, the next page asks once more.
  }
}

export function takeAgreement(): boolean {
  try {
    const isAgreed = sessionStorage.getItem(AGREED) !== null;
    sessionStorage.removeItem(AGREED);
    return isAgreed;
  } catch {
    return false;
  }
}

/** Whoever loads the page again goes on where they are. */
export function dropRestart(): void {
  const own = ownPart(location.href);
  const rest = location.href.slice(own.length);
  history.replaceState(history.state, "", own.replace(/&restartPractice=[^&]*/g, "") + rest);
}
