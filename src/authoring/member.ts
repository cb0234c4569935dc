import { askForMember, type Member } from "../assessment/member";
import { followMember } from "../assessment/member/same-member";
import { outcomeOf } from "../components/outcome";
import { isSignedOut, LOST_NETWORK } from "../runtime/requests/envelope";
import { RequestFailure, TROUBLE } from "../runtime/requests/fetch-reply";
import { maySendToSignIn } from "../runtime/sign-in-visit";
import { signInFirst } from "./leaving";

/**
 * Who writes on this page, which is theirs from now on. Null for a guest, who signs in first, and where nobody can
 * be told: `missed` hears of that.
 */
export async function admitMember(
  missed: (who: { failure: RequestFailure }) => void,
): Promise<Member | null> {
  const who = await outcomeOf(memberOfPage());
  if ("payload" in who) {
    followMember(who.payload);
    return who.payload;
  }
  if (who.failure.reason === "signed out" && maySendToSignIn()) signInFirst();
  else missed(who);
  return null;
}

/** Raises a `RequestFailure`, also when nobody is signed in. */
const memberOfPage = () =>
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
