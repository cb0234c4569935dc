import { hostAllowsLogin } from "../../attempt/opening/host-login";
import { writeCookie } from "../../platform/storage";
import { player } from "../store";

/** While it is set, the host page of the practice widget asks its guest to sign in. */
const COOKIE = "widgetUserLogin";

export const setWidgetCookie = (): void => writeCookie(COOKIE, "1");

/** Inside the practice widget, a guest answers and submits only as its host page allows. */
export function passesHost({ submits = false } = {}): boolean {
  if (!player().run.isInPracticeWidget) return true;
  if (player().attempt.userSignedIn) {
    writeCookie(COOKIE, "", { maxAge: 0 });
    return true;
  }
  if (!hostAllowsLogin()) return false;
  if (submits) setWidgetCookie();
  return true;
}
