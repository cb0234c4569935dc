import { deliverOnOpening } from "../attempt/kept/opening";
import { onComeBack } from "../platform/come-back";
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
  onComeBack(comeBack);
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

/** Brings a page up to date that the browser kept: the learner may have practised, or somebody else signed in. */
async function comeBack(): Promise<void> {
  const { member: before } = state();
  await knowMember(true);
  if (state().member?.uID === before?.uID) void follow();
  else location.reload();
}

/** After a practice that was found by a search, opens that search again over the place where it was made. */
function reopenSearch(): void {
  const search = searchAt(location.href);
  if (!search) return;
  replaceEntry(writePlace(readPlace()), {});
  pushEntry(location.href, { search: { ...search, depth: 1 } });
}
