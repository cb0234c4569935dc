import { frameHost } from "../runtime/frame/host";

/** The site's page that frames ours after a sign-in. */
export const SIGNED_IN = "/summer/authenticated?signInFlag=true";

/** The site's own dialog, or ours where no page of the site frames this one. The visitor goes on at `returnTo`. */
export function askToSignIn(returnTo = SIGNED_IN): void {
  const host = frameHost();
  if (host.showSigninDialog) host.showSigninDialog({ returnTo });
  else globalThis.signin?.alertToSignin(new URL(returnTo, location.origin).href);
}
