import { outcomeOf, outcomesOf, payloadOf } from "../components/outcome";
import { type BrowseTerm, getDescendants } from "../content/topics";
import { latest } from "../platform/latest";
import { askedOnce } from "../runtime/requests/seen-reply";
import { allCollections, publishedCollections } from "../subjects/collection/published";
import { knownTopics } from "../subjects/open-subject/state";
import { readPlace, subjectAt, writePlace } from "./address";
import { collectionAt, openCollection } from "./collection";
import { loadConcepts } from "./concepts";
import { entry, replaceEntry } from "./entries";
import { field, followSearch } from "./search/actions";
import { state, update } from "./store";

export const prepareSubject = askedOnce((subject) =>
  getDescendants(subject, { pageSize: 100, cdn: "weekly" }),
);

const ask = latest();

/** Shows what the page's address and its entry in the browser's history say: the one way to any screen. */
export async function follow(): Promise<void> {
  const isLatest = ask();
  const place = readPlace();
  const { group = "", search, ownTopics } = entry();
  field.close();
  update({ place, group, menu: null, lacksTerm: false });
  if (followSearch(search)) return;
  if (!place.handle && !place.topic) {
    // The first screen can be addressed in several ways; it gets the usual address.
    replaceEntry(writePlace(place));
    update({ screen: "home", subject: "" });
    return;
  }
  const subject = subjectAt(place);
  const topic = place.topic.split(".").length > 2 ? place.topic : "";
  if (!subject) update({ topics: "waiting" });
  update({ screen: "subject", subject, ...(topic !== state().topic && { topic, concepts: "waiting" }) });
  // Most subjects show their own topics, so these are asked for before it is known whether there is a collection.
  if (subject) prepareSubject(subject);
  // A place that isn't one of our subjects may be a collection.
  const published = await outcomeOf(subject ? publishedCollections() : allCollections());
  if (!isLatest()) return;
  const collection = ownTopics ? undefined : collectionAt(place, payloadOf(published) ?? []);
  if (collection) openCollection(collection, follow);
  else if ("failure" in published) update({ topics: published });
  else await loadTopics();
}

/** Loads the topics of the subject that the address names. */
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

/**
 * Completes the address: with the subject's own handle, and with the open topic. In a wide window, one is always open.
 */
function settle({ encodedID, branchInfo }: BrowseTerm): void {
  const { place, isWide } = state();
  const topics = knownTopics(state());
  const topic = topics.find((one) => one.encodedID === place.topic) ?? (isWide ? topics[0] : undefined);
  const handle = branchInfo?.handle.toLowerCase() || place.handle;
  const { topicHandle: _, ...around } = place;
  const address = writePlace({ ...around, handle, topic: topic?.encodedID ?? encodedID });
  replaceEntry(address, { ...entry(), ownTopics: true });
  update({ place: readPlace(), subject: encodedID });
  if (topic?.encodedID !== state().topic) void loadConcepts(topic?.encodedID ?? "");
}
