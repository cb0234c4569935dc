import { renewForOthers } from "../assessment/member/same-member";
import { deliverOnOpening } from "../attempt/kept/opening";
import { onReappear } from "../platform/come-back";
import { followWidth } from "../platform/view/width";
import { readPlace, writePlace } from "./address";
import { showScores } from "./concepts";
import { pushEntry, replaceEntry } from "./entries";
import { follow } from "./follow";
import { knowMember } from "./member";
import { searchAt } from "./search/address";
import { offerShare } from "./share";
import { state, update } from "./store";

export function begin(): void {
  window.addEventListener("popstate", () => {
    update({ way: "back" });
    void follow();
  });
  onReappear(comeBack);
  void knowMember().then(() => {
    const { member } = state();
    if (member) void deliverOnOpening(member);
    showScores();
    if (member !== undefined) offerShare(member);
  });
  reopenSearch();
  followWidth((isWide) => {
    update({ isWide });
    void follow();
  });
}

/** Brings the page up to date: the learner may have practised elsewhere, or somebody else signed in. */
async function comeBack(isBack: boolean): Promise<void> {
  await renewForOthers(state().member);
  // In a page that was never left, a search may be half typed.
  void (isBack ? follow() : showScores());
}

/** After a practice that was found by a search, opens that search again over the place where it was made. */
function reopenSearch(): void {
  const search = searchAt(location.href);
  if (!search) return;
  replaceEntry(writePlace(readPlace()), {});
  pushEntry(location.href, { search: { ...search, depth: 1 } });
}
