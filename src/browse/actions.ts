import { branchEncodedID, type SubjectBranch } from "../content/catalogue";
import { returnAddress } from "../runtime/address/return-address";
import { type GroupName, groupOf } from "../subjects/groups";
import { type BrowsePlace, firstPlace, writePlace } from "./address";
import { type Entry, entry, pushEntry, replaceEntry } from "./entries";
import { follow } from "./follow";
import { leaveSearch } from "./search/actions";
import { state, update } from "./store";
import { branchHandle } from "./subjects";

// Ways on

/** The place of a subject, as its own address names it. */
export const placeOf = (branch: SubjectBranch): BrowsePlace => ({
  ...firstPlace,
  backUrl: state().place.backUrl,
  handle: branchHandle(branch),
  topic: branchEncodedID(branch),
});

export function open(place: BrowsePlace, own: Entry = {}): void {
  pushEntry(writePlace(place), own);
  update({ way: "on" });
  void follow();
  arrive();
}

export const openGroup = (group: GroupName) => open(state().place, { group });

export function openTopic(topic: string): void {
  const { place, isWide } = state();
  if (!isWide) {
    open({ ...place, topic }, { ownTopics: true });
    return;
  }
  replaceEntry(writePlace({ ...place, topic }));
  void follow();
}

function arrive(): void {
  document.querySelector<HTMLElement>("main h1")?.focus({ preventScroll: true });
  scrollTo(0, 0);
}

// Ways back

/** One step, as the arrow in the header leads. */
export function goBack(): void {
  const { search, screen, place, isWide, group, subject, topic } = state();
  const { backUrl, referrer } = place;
  const home = { ...firstPlace, backUrl };
  if (search) leaveSearch();
  else if (screen === "home") {
    if (group && !isWide) goUp(home);
    else location.assign(returnAddress(backUrl) ?? "/");
  } else if (isWide) {
    const target = referrer && returnAddress(backUrl);
    if (target) location.assign(target);
    else goUp(home);
  } else if (place.topicHandle) goUp({ ...place, topicHandle: "" });
  else if (screen === "subject" && topic) goUp({ ...place, topic: subject }, { ownTopics: true });
  else goUp(home, { group: groupOf(subject) });
}

/**
 * Goes up to a place. Where the visitor came from there, that is the browser's Back; otherwise the place replaces this
 * one.
 */
function goUp(place: BrowsePlace, own: Entry = {}): void {
  const address = new URL(writePlace(place), location.href).href;
  if (entry().from === address) {
    history.back();
    return;
  }
  replaceEntry(address, own);
  update({ way: "back" });
  void follow();
  arrive();
}

/** False where the first screen was opened from a page to which nobody may return. */
export const hasWayBack = ({ backUrl }: BrowsePlace): boolean => !backUrl || returnAddress(backUrl) !== null;
