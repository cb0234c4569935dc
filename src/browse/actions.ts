import { outcomesOf, payloadOf } from "../components/outcome";
import { branchEncodedID, type SubjectBranch } from "../content/catalogue";
import { type BrowseTerm, getConceptsWithPoints, getDescendants } from "../content/topics";
import { onComeBack } from "../platform/come-back";
import { latest } from "../platform/latest";
import { followWidth } from "../platform/width";
import { returnAddress } from "../runtime/address/return-address";
import { askedOnce } from "../runtime/requests/seen-reply";
import { publishedCollections } from "../subjects/collection/published";
import { type GroupName, groupOf } from "../subjects/groups";
import { knownTopics } from "../subjects/open-subject/state";
import { firstPlace, type Place, readPlace, subjectAt, writePlace } from "./address";
import { appToOffer } from "./app-banner/actions";
import { collectionAt, openCollection } from "./collection";
import { type Entry, entry, pushEntry, replaceEntry } from "./entries";
import { knowMember } from "./member";
import { showScores } from "./scores";
import { followSearch, leaveSearch } from "./search/actions";
import { searchAt } from "./search/address";
import { state, update } from "./store";
import { branchHandle } from "./subjects";

export function begin(): void {
  update({ appAddress: appToOffer() });
  window.addEventListener("popstate", () => {
    update({ way: "back" });
    void follow();
  });
  onComeBack(comeBack);
  void knowMember().then(showScores);
  reopenSearch();
  followWidth((isWide) => {
    update({ isWide });
    void follow();
  });
}

/** The browser kept the page as it was, while the learner practised on another, or somebody else signed in. */
async function comeBack(): Promise<void> {
  const { member: before } = state();
  await knowMember(true);
  if (state().member?.uID === before?.uID) void follow();
  else location.reload();
}

export const prepareSubject = askedOnce((subject) =>
  getDescendants(subject, { pageSize: 100, cdn: "weekly" }),
);
export const prepareTopic = askedOnce((topic) => getConceptsWithPoints(topic, {}));

const ask = latest();

/** A practice that was found leads back to the search, which then lies over the same place as before. */
function reopenSearch(): void {
  const search = searchAt(location.href);
  if (!search) return;
  replaceEntry(writePlace(readPlace()), {});
  pushEntry(location.href, { search: { ...search, depth: 1 } });
}

/** Shows what the page's address and its entry in the browser's history say: the one way to any screen. */
export async function follow(): Promise<void> {
  const isLatest = ask();
  const place = readPlace();
  const { group = "", search } = entry();
  update({ place, group, menu: null });
  if (followSearch(search)) return;
  if (!place.handle && !place.topic) {
    // However it was written, it has one address.
    replaceEntry(writePlace(place));
    update({ screen: "home", subject: "" });
    return;
  }
  const subject = subjectAt(place);
  const topic = place.topic.split(".").length > 2 ? place.topic : "";
  update({ screen: "subject", subject, ...(topic !== state().topic && { topic, concepts: "waiting" }) });
  const published = await publishedCollections();
  if (!isLatest()) return;
  update({ published });
  const collection = collectionAt(place, published);
  if (collection) openCollection(collection, follow);
  else await loadTopics();
}

/** Of the subject that the address names. */
export async function loadTopics(): Promise<void> {
  const isLatest = ask();
  const { place, topics } = state();
  const subject = subjectAt(place) || place.handle;
  if (payloadOf(topics)?.term.encodedID !== subject) update({ topics: "waiting" });
  void loadConcepts();
  await outcomesOf(prepareSubject(subject), (result) => {
    if (!isLatest()) return;
    update({ topics: result });
    if ("payload" in result) settle(result.payload.term);
  });
}

/** The address takes the subject's own handle, and the topic that is open: beside the topics, there is always one. */
function settle({ encodedID, branchInfo }: BrowseTerm): void {
  const { place, isWide } = state();
  const topics = knownTopics(state());
  const topic = topics.find((one) => one.encodedID === place.topic) ?? (isWide ? topics[0] : undefined);
  const handle = branchInfo?.handle.toLowerCase() || place.handle;
  const { topicHandle: _, ...around } = place;
  replaceEntry(writePlace({ ...around, handle, topic: topic?.encodedID ?? encodedID }));
  update({ place: readPlace(), subject: encodedID });
  if (topic?.encodedID !== state().topic) void loadConcepts(topic?.encodedID ?? "");
}

export async function loadConcepts(topic = state().topic): Promise<void> {
  update({ topic, concepts: "waiting" });
  if (!topic) return;
  await outcomesOf(prepareTopic(topic), (result) => {
    if (state().topic !== topic) return;
    update({ concepts: result });
    void showScores();
  });
}

// Ways on

/** Where a subject's own address leads. */
export const placeOf = (branch: SubjectBranch): Place => ({
  ...firstPlace,
  backUrl: state().place.backUrl,
  handle: branchHandle(branch),
  topic: branchEncodedID(branch),
});

export function open(place: Place, own: Entry = {}): void {
  pushEntry(writePlace(place), own);
  update({ way: "on" });
  void follow();
  arrive();
}

export const openGroup = (group: GroupName) => open(state().place, { group });

export function openTopic(topic: string): void {
  const { place, isWide } = state();
  if (!isWide) {
    open({ ...place, topic });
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
  else if (screen === "subject" && topic) goUp({ ...place, topic: subject });
  else goUp(home, { group: groupOf(subject) });
}

/** To the entry from which the visitor came, where that is it; a visitor from elsewhere finds it in this one's place. */
function goUp(place: Place, own: Entry = {}): void {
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
export const hasWayBack = ({ backUrl }: Place): boolean => !backUrl || returnAddress(backUrl) !== null;
