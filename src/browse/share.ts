import type { Member } from "../assessment/member";
import { sendAs } from "../assessment/member/same-member";
import { loadLate } from "../platform/late-code";
import { planeOver } from "../sharing/plane";
import "../sharing/plane/plane.css";

let sharing: Member | null = null;

/** Id of the element that the view leaves to the paper plane. */
export const planePlace = "sharePlaneWrapper";

const loadSharePlane = planeOver(async () => {
  const { openShare } = await loadLate(() => import("../sharing/dialog"));
  const sender = sharing;
  return { open: (data) => openShare(data, sender ? { sendAs: (send) => sendAs(sender, send) } : {}) };
});

/** Lets members and guests share what they look at. */
export function offerShare(member: Member | null): void {
  sharing = member;
  loadSharePlane({
    planeContainerId: planePlace,
    shareData: {
      shareImage: `${location.origin}/media/common/images/logo_zembra.png`,
      // Read only when the plane is tapped, since both may change.
      get shareUrl() {
        return location.href;
      },
      get shareTitle() {
        return document.title;
      },
      payload: { page: "browse", ...(member && { memberID: member.uID }) },
      userSignedIn: member !== null,
    },
  });
}
