import { forgetScore } from "../../assessment/attempts/last-score";
import { openCard } from "../../platform/windows/card";
import { pages } from "../../runtime/address/pages";
import { log } from "../../runtime/log";
import { fetchReply } from "../../runtime/requests/fetch-reply";
import type { BrowseState } from "../state";
import { state, update } from "../store";

const closeMenu = () => update({ menu: null });

/** Opens a menu, or closes it; a click on anything else closes it, too. */
export function toggleMenu(menu: NonNullable<BrowseState["menu"]>): void {
  if (state().menu === menu) {
    closeMenu();
    return;
  }
  update({ menu });
  openCard({ isOpen: () => state().menu === menu, goBack: closeMenu });
}

export function signInAddress(): string {
  const here = location.origin + pages.browse();
  return `/auth/signin?&requestor=${here}index.html&returnTo=${here}index.html`;
}

/** The menu stays open, since it says how that went. */
export async function signOut(event: Event): Promise<void> {
  event.stopPropagation();
  if (state().signOut === "under way") return;
  update({ signOut: "under way" });
  try {
    await fetchReply("/auth/signout");
    forgetScore();
    location.assign("/account/signout");
  } catch (error) {
    log(error);
    update({ signOut: "failed" });
  }
}
