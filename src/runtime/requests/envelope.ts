import { ERROR_CODES } from "../config";

/** Every reply of the service. Status 0 is success, any other one of its error codes. */
export interface Envelope<Payload = any> {
  responseHeader?: { status?: number };
  response?: Payload;
}

/** For a learner whose request got no reply. */
export const LOST_NETWORK = "Looks like you have lost network connection. Please try again.";

/** The content service's own code for it. */
const NOT_SIGNED_IN = 1009;

/** The service wants somebody to be signed in. */
export const isSignedOut = (status: unknown): boolean =>
  status === ERROR_CODES.USER_NOT_LOGIN || status === NOT_SIGNED_IN;

/** Ids come from the page's address too: with ".." in it, one would turn a request into any other. */
export function leavesItsPath(path: string): boolean {
  return /[/\\](\.|%2e){1,2}([/\\?#]|$)/i.test(path.replace(/[\t\n\r]/g, ""));
}
