import type { RequestFailure } from "../../../runtime/requests/fetch-reply";

/** A student has asked somebody to be their coach. */
export interface SignUp {
  /** The student's id. */
  id: string;
  /** The student's first name. */
  name: string;
  isSending: boolean;
  failure: RequestFailure | null;
}
