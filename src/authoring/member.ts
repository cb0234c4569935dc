import { askForMember, type Member } from "../assessment/member";
import { isSignedOut, LOST_NETWORK } from "../runtime/requests/envelope";
import { RequestFailure, TROUBLE } from "../runtime/requests/fetch-reply";

/** Who writes on this page. Raises a `RequestFailure`, also when nobody is signed in. */
export const memberOfPage = () =>
  new Promise<Member>((resolve, reject) =>
    askForMember(
      (member, { responseHeader, response }) => {
        const reason = isSignedOut(responseHeader?.status) ? "signed out" : "refused";
        if (member) resolve(member);
        else reject(new RequestFailure(response?.message || TROUBLE, reason));
      },
      () => reject(new RequestFailure(LOST_NETWORK, "lost")),
    ),
  );
