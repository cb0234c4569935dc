import { type MemberInfo, member } from "../assessment/member";
import { update } from "./store";

/** Asks who is signed in. Until the answer comes, nobody counts as a guest. */
export const knowMember = (): Promise<void> =>
  new Promise((known) => {
    const tell = (info?: MemberInfo) => {
      update({ member: info?.member ?? null });
      known();
    };
    member.getMyInfo({ background: true, success: tell, error: () => tell(), lost: known });
  });
