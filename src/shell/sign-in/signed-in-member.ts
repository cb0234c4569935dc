import { PATIENCE, sendRequest } from "../../platform/http";
import type { StateMember } from "../app-state";
import { davidiveDarHelper } from "../helper";

export interface SignedInMember extends StateMember {
  summerChallenge?: { enroll?: boolean };
}

/** Asks who is signed in and remembers the member. Answers null when nobody is signed in. */
export function askForMember(answer: (member: SignedInMember | null) => void, failed: () => void): void {
  sendRequest({
    url: `${API_SERVER_URL}/assessment/api/get/info/my`,
    dataType: "json",
    timeout: PATIENCE,
    success(reply) {
      const member = reply?.responseHeader?.status === 0 && reply.response?.member;
      if (member) davidiveDarHelper.setUserInfo(member);
      answer(member || null);
    },
    error: failed,
  });
}
