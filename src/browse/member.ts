import { type MemberInfo, member } from "../assessment/member";
import { update } from "./store";

/** Asks who is here. While no answer comes, the page takes nobody for a guest. */
export const knowMember = (fresh = false): Promise<void> =>
  new Promise((known) => {
    const tell = (info?: MemberInfo) => {
      update({ member: info?.member ?? null });
      known();
    };
    member.getMyInfo({ background: true, fresh, success: tell, error: () => tell(), lost: known });
  });
