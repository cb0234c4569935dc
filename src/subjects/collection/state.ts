import { type Outcome, payloadOf } from "../../components/outcome";
import type { CollectionDetail, CollectionRow, CollectionTopic } from "../../content/collections";
import type { BestScores } from "../../content/concepts";
import { practiceLink } from "../../runtime/address/practice-links";
import { bestScore, type ConceptRow } from "../concept-rows/state";

/** How a page shows a collection, and what it hears of it. */
export interface CollectionSettings {
  handle: string;
  creatorID: string | number;
  /** Only members have best scores. The page may not know yet who is here. */
  isLoggedIn?: boolean | Promise<boolean>;
  /** The topic to begin with, unless the page's address names one. */
  topicHandle?: string;
  /** Hears which topic is open. */
  trackCallback?(topic: TopicReport): void;
  /**
   * Hears the title of the topic that fills a phone's screen, or "" when that shows the topics. Without this, the page's
   * header takes it.
   */
  showTitle?(title: string): void;
  /** The collection has no topics, or there is none: the page shows the branch's own instead. */
  backToBranchmode?(): void;
  /** In the app, after each drawing of the lists. */
  scrollTopForApp?(): void;
  /** The topics are there, so nobody waits any more. */
  handleLoader?(): void;
}

export interface TopicReport {
  handle: string;
  /** Set when the topic was opened without the learner asking for it. */
  branch?: string;
  /** The title of a topic that the learner opened. */
  header?: string;
}

export interface CollectionState {
  collection: Outcome<CollectionDetail["collection"]>;
  /** The open topic's absolute handle. */
  topic: string;
  /** A phone shows one of the two lists. */
  panel: "topics" | "concepts";
  scores: BestScores;
}

export const closed: CollectionState = { collection: "waiting", topic: "", panel: "topics", scores: {} };

/** The topic to begin with, and what the page hears of it; no topic where the collection has none. */
export function firstTopic(
  { handle: branch, collection }: CollectionDetail,
  asked: string,
): { topic?: CollectionTopic; report?: TopicReport } {
  const topics = collection.contains ?? [];
  const wanted = topics.find(({ absoluteHandle }) => absoluteHandle === asked);
  if (asked && wanted) return { topic: wanted, report: { handle: asked } };
  const [topic] = topics;
  if (topic) return { topic, report: { handle: topic.absoluteHandle, branch } };
  return asked ? { report: { handle: collection.handle } } : {};
}

export function openTopic({ collection, topic }: CollectionState): CollectionTopic | undefined {
  return payloadOf(collection)?.contains?.find(({ absoluteHandle }) => absoluteHandle === topic);
}

/** The concepts whose scores a topic shows, those of its groups included. */
export function encodedIDsOf(rows: CollectionRow[] = []): string[] {
  return rows.flatMap(({ contains, practice }) => {
    if (contains) return encodedIDsOf(contains);
    return practice?.handle ? (practice.encodedIDs?.[0] ?? []) : [];
  });
}

/** A topic's lines. One that holds nothing is a concept itself. */
export function rowsOf(
  { title, handle, absoluteHandle, contains = [] }: CollectionTopic,
  settings: CollectionSettings,
  scores: BestScores,
): ConceptRow[] {
  const collection = settings.handle || "algebra";
  const link = (practice: string, concept: string) =>
    practiceLink(
      "detail",
      { branch: collection, handle: practice.toLowerCase() },
      {
        collectionHandle: collection,
        collectionCreatorID: settings.creatorID,
        conceptCollectionHandle: concept,
        mode: "tunnel",
        testType: "practice",
        referrer: "practice_details",
        isPageView: true,
      },
      location.href,
    );
  const row = ({ title: name, handle: concept, contains: inner, practice }: CollectionRow): ConceptRow => {
    if (inner) return { name, rows: inner.map(row) };
    if (!practice?.handle) return { name };
    return {
      name,
      address: link(practice.handle, concept),
      best: bestScore(scores[practice.encodedIDs?.[0] ?? ""]),
    };
  };
  if (contains.length === 0) return [{ name: title, address: link(`${absoluteHandle}-practice`, handle) }];
  return contains.map(row);
}
