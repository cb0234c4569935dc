import type { Collection } from "../content/collections";
import { type ShownCollection, showCollection } from "../subjects/collection/actions";
import { collectionOf } from "../subjects/collection/published";
import type { TopicReport } from "../subjects/collection/state";
import { type BrowsePlace, readPlace, subjectAt, writePlace } from "./address";
import { pushEntry, replaceEntry } from "./entries";
import { knowMember } from "./member";
import { state, update } from "./store";

/** Handles of collections without topics, in whose place the subject's own topics show. */
const empty = new Set<string>();

/** The collection that an address names, or that stands for the subject there. */
export function collectionAt(place: BrowsePlace, published: Collection[]): Collection | undefined {
  const { handle, topic, topicHandle, creatorID } = place;
  const named = published.find((one) => one.handle.toLowerCase() === handle.toLowerCase());
  if (empty.has(handle)) return undefined;
  if (creatorID) return { title: readable(handle), ...named, handle, creatorID };
  if (topicHandle !== undefined || !topic) return named;
  const found = collectionOf(subjectAt(place), published);
  return found && !empty.has(found.handle) ? found : undefined;
}

/** Makes a title of a handle such as "ready-for-algebra", until the real one is known. */
const readable = (handle: string) => handle.charAt(0).toUpperCase() + handle.slice(1).replaceAll("-", " ");

/** The collection on the page. It stays there, hidden, while something else is shown. */
let shown: (ShownCollection & { handle: string }) | undefined;

export function openCollection(collection: Collection, follow: () => void): void {
  const { handle, creatorID, canonicalID = "" } = collection;
  const { topicHandle = "" } = readPlace();
  update({ screen: "collection", collection, subject: canonicalID });
  if (shown?.handle === handle) {
    shown.show(topicHandle);
    return;
  }
  const controls = showCollection({
    container: document.getElementById("browseCollectionWrapper")!,
    settings: {
      handle,
      creatorID,
      isLoggedIn: knowMember().then(() => Boolean(state().member)),
      topicHandle,
      trackCallback: keepTopic,
      showTitle: (collectionTopic) => update({ collectionTopic }),
      backToBranchmode() {
        shown = undefined;
        empty.add(handle);
        if (!isOnShow()) return;
        const { backUrl, referrer } = state().place;
        replaceEntry(writePlace({ handle, topic: canonicalID, backUrl, referrer }));
        follow();
      },
    },
  });
  shown = { handle, ...controls };
}

/** Whether the collection is still on show: the visitor may have gone elsewhere while it loaded. */
const isOnShow = () => state().screen === "collection" && !state().search;

/**
 * Puts the open topic into the address. On a phone, a tapped topic is a step further, with a way back to the topics.
 */
function keepTopic({ handle: topic, header }: TopicReport): void {
  if (!isOnShow()) return;
  const { collection, isWide, place } = state();
  const before = readPlace();
  // False when the first topic has opened by itself.
  const isAsked = header !== undefined || Boolean(before.topicHandle);
  const topicHandle = isWide || isAsked ? topic : "";
  const { handle } = collection!;
  const next = { ...place, handle, topic: "", topicHandle };
  if (header !== undefined && !isWide) pushEntry(writePlace(next));
  else replaceEntry(writePlace(next));
  update({ place: readPlace() });
}
