import { sendingAsNow } from "../../assessment/member/same-member";
import { openShare } from "../../sharing/dialog";
import type { ShareData } from "../../sharing/shared";
import { linkSheet } from "../own-sheet";
import { rootFor } from "./root";

export const shareViaEmailView = {
  open(data: ShareData): void {
    const root = rootFor(data);
    linkSheet(
      `${root}/media/common/css/share.via.email.css`,
      () => openShare(data, { service: root, ...(data.userSignedIn && { sendAs: sendingAsNow(root) }) }),
      "shareEmailCss",
    );
  },
};
