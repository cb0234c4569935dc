import type { Member } from "../../assessment/member";
import { askIfSeen } from "../../attempt/walkthrough/seen";
import { outcomesOf } from "../../components/outcome";
import { getIncompleteAssignment } from "../../content/assignments";
import type { Collection } from "../../content/collections";
import { getConceptsWithPoints, getDescendants } from "../../content/topics";
import { decodeEscapes } from "../../platform/address";
import { readAddress } from "../../runtime/address/page-address";
import { log } from "../../runtime/log";
import { askedOnce } from "../../runtime/requests/seen-reply";
import { appLocalStorage, keepHomePlace } from "../../shell/app-state";
import { setBackButtonHandler } from "../../shell/slots";
import { logScreenViewEventForApp } from "../../shell/tracking/screen-views";
import { type ShownCollection, showCollection } from "../../subjects/collection/actions";
import { collectionOf, publishedCollections } from "../../subjects/collection/published";
import { type GroupName, groupOf, groups } from "../../subjects/groups";
import { knownConcepts, knownTopics, ON_SCREEN } from "../../subjects/open-subject/state";
import { forgetSearch, practiceIn, practiceOf, writtenTerm } from "./links";
import { showScores } from "./scores";
import { closeSearch, openSearch } from "./search";
import { placeOf, type SubjectsState } from "./state";
import { state, update } from "./store";

const wide = matchMedia("(min-width: 768px)");

export function begin(member: Member): void {
  const assignments = appLocalStorage.getItem("totalIncompleteAssignment") || 0;
  update({ member, assignments, isWide: wide.matches });
  wide.addEventListener("change", () => update({ isWide: wide.matches }));
  // A browser may keep the page as it was, while the learner practises on another.
  window.addEventListener("pageshow", ({ persisted }) => persisted && showScores());
  setBackButtonHandler(goBack);
  askIfSeen(true, (isSeen) => update({ isNew: !isSeen }), { onlyAsking: true });
  void countAssignments();
  void publishedCollections();
  restore();
}

async function countAssignments(): Promise<void> {
  try {
    const { total } = await getIncompleteAssignment();
    appLocalStorage.setItem("totalIncompleteAssignment", total);
    update({ assignments: total });
  } catch (error) {
    // The last number stays.
    log(error);
  }
}

// What there is

export const prepareSubject = askedOnce(getDescendants);
export const prepareTopic = askedOnce(getConceptsWithPoints);

// Where the learner was

function restore(): void {
  const { getItem, setItem } = appLocalStorage;
  const { searchVal } = readAddress().parameters;
  const term = searchVal || decodeEscapes(getItem("searchTerm") || "");
  // The search has taken the place of the concepts.
  if (searchVal) setItem("branch", "");
  const [subject, topic] = [getItem("subject") || "", getItem("branch") || ""];
  const stored = groups.find(({ name }) => name === getItem("active-subject"))?.name;
  const group = groupOf(subject) ?? stored ?? "";
  const practised = getItem("practiceHandle");
  setItem("practiceHandle", "");

  const [collection, topicHandle] = [
    getItem("collection-collectionHandle"),
    getItem("collection-topicHandle"),
  ];
  if (collection && topicHandle) void reopenCollection(collection, topicHandle, group);
  else if (subject) {
    update({ pane: topic ? "concepts" : "topics", group, subject, topic });
    void loadTopics();
    if (topic) void loadConcepts().then(() => practised && showPractised(practised));
  } else update({ group });
  if (term) void openSearch(term).then(() => practised && showPractised(practised));
}

async function reopenCollection(handle: string, topicHandle: string, group: GroupName | ""): Promise<void> {
  update({ pane: "collection", group });
  const found = (await publishedCollections()).find((collection) => collection.handle === handle);
  // The learner may have gone back meanwhile.
  if (state().pane !== "collection") return;
  if (found) fillWith(found, topicHandle);
  else update({ pane: "subjects" });
}

/** The learner goes on where the last practice stands in the list. */
function showPractised(stored: string): void {
  const place = knownConcepts(state()).findIndex((concept) => stored.endsWith(`=${practiceOf(concept)}`));
  drawMore(place + ON_SCREEN);
  const links = document.querySelectorAll<HTMLAnchorElement>(".concept-row-score a[href]");
  const link = [...links].find(({ href }) => stored.endsWith(`=${practiceIn(href)}`));
  link?.closest("li")?.scrollIntoView({ block: "center" });
}

// Ways through the subjects

/** Shows another part of them, where the next start of the app begins. On the way back, the entry by which the learner had left it. */
function show(change: Partial<SubjectsState>, entry = ""): void {
  update({ ...change, way: entry ? "back" : "on", drawn: ON_SCREEN });
  keepHomePlace(placeOf(state()));
  forgetSearch();
  const target = document.querySelector<HTMLElement>(entry || "main h1");
  target?.focus({ preventScroll: true });
  if (entry) target?.scrollIntoView({ block: "center" });
  else scrollTo(0, 0);
}

export const openGroup = (group: GroupName) => show({ group });

export async function openSubject(subject: string): Promise<void> {
  const isKnown = subject === state().subject && knownTopics(state()).length > 0;
  const anew = { topics: "waiting", topic: "", concepts: "waiting" } as const;
  show({ pane: "topics", group: groupOf(subject), subject, ...(!isKnown && anew) });
  const collection = collectionOf(subject, await publishedCollections());
  if (state().pane !== "topics" || state().subject !== subject) return;
  if (collection) {
    show({ pane: "collection", collection });
    fillWith(collection);
  } else if (!isKnown) await loadTopics(true);
}

/** Never fewer: a list may already be longer when its former end reports that it is near. */
export const drawMore = (count: number) => update({ drawn: Math.max(count, state().drawn) });

export function openTopic(topic: string): void {
  const isKnown = topic === state().topic && state().concepts !== "waiting";
  show({ pane: "concepts", topic, ...(!isKnown && { concepts: "waiting" }) });
  if (!isKnown) void loadConcepts();
}

/** One step; false when the next one leads out of the app. */
export function goBack(): boolean {
  const { pane, group, isWide, subject, search } = state();
  if (search) closeSearch();
  else if (pane === "concepts" && !isWide) show({ pane: "topics" }, ".home [aria-current=true]");
  else if (pane !== "subjects") {
    if (pane === "collection" && shown?.goBack()) return true;
    show({ pane: "subjects" }, tileOf(subject));
  } else if (group && !isWide) {
    show({ group: "" }, tileOf(groups.find(({ name }) => name === group)!.encodedID));
  } else return false;
  return true;
}

/** Before a tapped practice opens: the app's next start leads to it, and its way back here. */
export function rememberPractice({ target }: Event): void {
  const link = (target as Element).closest<HTMLAnchorElement>("a[href]");
  if (!link) return;
  appLocalStorage.setItem("practiceHandle", `type=practice&title=${practiceIn(link.href)}`);
  appLocalStorage.setItem("searchTerm", writtenTerm(state().search?.term ?? ""));
}

const tileOf = (encodedID: string) => `.subject-tile[data-subject="${encodedID}"]`;

// What they hold

/** Of the open subject; the first of them opens behind the list, or beside it. */
export async function loadTopics(opensFirst = state().isWide): Promise<void> {
  const { subject } = state();
  update({ topics: "waiting" });
  await outcomesOf(prepareSubject(subject), (result) => {
    if (state().subject !== subject) return;
    update({ topics: "payload" in result ? { payload: result.payload.term } : result });
    if (opensFirst && !state().topic) void openFirstTopic();
  });
}

async function openFirstTopic(): Promise<void> {
  const [first] = knownTopics(state());
  logScreenViewEventForApp(`Concepts/${first?.name ?? ""}/auto`);
  if (!first) return;
  const topic = first.encodedID;
  update({ topic });
  await loadConcepts();
  // The learner may have gone elsewhere meanwhile.
  if (state().pane === "topics" && state().topic === topic) appLocalStorage.setItem("branch", topic);
}

/** Of the open topic. */
export async function loadConcepts(): Promise<void> {
  const { topic } = state();
  update({ concepts: "waiting" });
  await outcomesOf(prepareTopic(topic), (result) => {
    if (state().topic !== topic) return;
    update({ concepts: "payload" in result ? { payload: result.payload.unit } : result });
    void showScores();
  });
}

/** The published collection that is on the page, which it stays on while others are on show. */
let shown: (ShownCollection & { handle: string; topic: string }) | undefined;

function fillWith(collection: Collection, topicHandle = ""): void {
  const { handle, creatorID, canonicalID: subject = "" } = collection;
  update({ collection, subject, group: groupOf(subject) });
  const keepTopic = (topic: string) => appLocalStorage.setItem("collection-topicHandle", topic);
  if (shown?.handle === handle) {
    keepTopic(shown.topic);
    return;
  }
  const controls = showCollection({
    container: document.querySelector(".collections-container")!,
    settings: {
      handle,
      creatorID,
      isLoggedIn: true,
      topicHandle,
      trackCallback({ handle: topic }) {
        if (shown) shown.topic = topic;
        keepTopic(topic);
      },
      showTitle: (collectionTopic) => update({ collectionTopic }),
      scrollTopForApp: () => scrollTo(0, 0),
      backToBranchmode() {
        shown = undefined;
        show({ pane: "topics" });
        void loadTopics(true);
      },
    },
  });
  shown = { handle, topic: topicHandle, ...controls };
}
