import type { Collection } from "../content/collections";
import { type ShownCollection, showCollection } from "../subjects/collection/actions";
import { collectionOf } from "../subjects/collection/published";
import type { TopicReport } from "../subjects/collection/state";
import { type BrowsePlace, readPlace, subjectAt, writePlace } from "./address";
import { pushEntry, replaceEntry } from "./entries";
import { knowMember } from "./member";
import { state, update } from "./store";

/** Those without topics, in whose place the subject's own stand. */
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

/** "ready-for-algebra" tells what it is, where nobody has told its title. */
const readable = (handle: string) => handle.charAt(0).toUpperCase() + handle.slice(1).replaceAll("-", " ");

/** The one that is on the page, which it stays on while others are on show. */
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

/** By the time that it is there, the visitor may have gone elsewhere. */
const isOnShow = () => state().screen === "collection" && !state().search;

/** The address names the open topic. Only a phone goes on to it, and so has a way back from it. */
function keepTopic({ handle: topic, header }: TopicReport): void {
  if (!isOnShow()) return;
  const { collection, isWide, place } = state();
  const before = readPlace();
  // In place of a topic that has gone comes the first one.
  const isAsked = header !== undefined || Boolean(before.topicHandle);
  const topicHandle = isWide || isAsked ? topic : "";
  const { handle } = collection!;
  const next = { ...place, handle, topic: "", topicHandle };
  if (header !== undefined && !isWide) pushEntry(writePlace(next));
  else replaceEntry(writePlace(next));
  update({ place: readPlace() });
}
