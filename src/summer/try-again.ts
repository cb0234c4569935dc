import { failureOf, type Outcome } from "../components/outcome";
import { pages } from "../runtime/address/pages";
import { state } from "./store";

/**
 * What "Try again" does about this result. For whoever isn't signed in any more, the same request would be refused for
 * ever: they need the page anew, which begins with a sign-in. That of coaches is on their own page.
 */
export const tryAgain = (result: Outcome<unknown>, repeat: () => void) => (): void => {
  if (failureOf(result)?.reason !== "signed out") repeat();
  else if (state().student) location.replace(pages.coach());
  else location.reload();
};
