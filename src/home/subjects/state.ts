import type { Member } from "../../assessment/member";
import type { Outcome } from "../../components/outcome";
import {
  type BrowseTerm,
  branchEncodedID,
  getAllBranches,
  type Unit,
  type UnitConcept,
} from "../../content/catalogue";
import type { Collection } from "../../content/collections";
import type { PointsByConcept } from "../../content/concepts";
import { scoreName } from "../../subjects/concept-rows/state";
import type { GroupName } from "../../subjects/groups";
import type { SearchField } from "../../subjects/search/field";
import type { FoundConcept } from "../../subjects/search/hits";
import { topicsOf } from "../../subjects/topic-rows/state";

export interface SubjectsState {
  member: Member | null;
  /** The member has never practised. */
  isNew: boolean;
  /** How many assignments are to do. */
  assignments: number;
  /** All subjects show at once, and a subject's topics beside the concepts of one. */
  isWide: boolean;
  pane: "subjects" | "topics" | "concepts" | "collection";
  /** Whose subjects a phone shows; "" for all headings. */
  group: GroupName | "";
  /** The open subject's encoded id. */
  subject: string;
  topics: Outcome<BrowseTerm>;
  /** The open topic's encoded id. */
  topic: string;
  concepts: Outcome<Unit>;
  /** Best scores, by the names under which they are asked for. */
  scores: PointsByConcept["pointsAndAwards"];
  collection: Collection | null;
  /** The collection's topic that fills a phone's screen. */
  collectionTopic: string;
  search: Search | null;
  /** The list of concepts is drawn as far as a screen holds: a long one would keep the tap waiting. */
  isCut: boolean;
  /** How the learner came to what is on show; "" where the page began there. */
  way: "on" | "back" | "";
}

/** While it is open, it lies over all else. */
export interface Search extends SearchField {
  /** The words that were looked for; null before the first search. */
  term: string | null;
  found: Outcome<FoundConcept[]>;
}

export const firstState: SubjectsState = {
  member: null,
  isNew: false,
  assignments: 0,
  isWide: false,
  pane: "subjects",
  group: "",
  subject: "",
  topics: "waiting",
  topic: "",
  concepts: "waiting",
  scores: {},
  collection: null,
  collectionTopic: "",
  search: null,
  isCut: false,
  way: "",
};

export function subjectName(encodedID: string): string {
  return getAllBranches().find((branch) => branchEncodedID(branch) === encodedID)?.name ?? "";
}

const payloadOf = <Payload>(outcome: Outcome<Payload>): Payload | undefined =>
  outcome !== "waiting" && "payload" in outcome ? outcome.payload : undefined;

/** The topics that are on show or behind, once they are there. */
export function knownTopics({ topics }: SubjectsState): BrowseTerm[] {
  const term = payloadOf(topics);
  return term ? topicsOf(term) : [];
}

/** The open topic's concepts, as far as they can be practised. */
export function knownConcepts({ concepts }: SubjectsState): UnitConcept[] {
  return (payloadOf(concepts)?.descendants ?? []).filter(({ practice }) => practice);
}

/** The names of the best scores that belong to what is on show. */
export function wantedScores(state: SubjectsState): string[] {
  if (!state.search) return knownConcepts(state).map(({ encodedID }) => encodedID);
  const found = payloadOf(state.search.found) ?? [];
  return found.map(({ concept, place }) => scoreName(concept.encodedID, place.collectionHandle));
}

export function topicName(state: SubjectsState): string {
  const topic = knownTopics(state).find(({ encodedID }) => encodedID === state.topic);
  return topic?.name ?? payloadOf(state.concepts)?.name ?? "";
}

/** What the header says; "" leaves it to the maker's logo. */
export function titleOf(state: SubjectsState): string {
  const { pane, group, isWide, subject, collection, collectionTopic } = state;
  if (pane === "collection") return (!isWide && collectionTopic) || collection?.title || "";
  if (pane === "concepts") return topicName(state);
  if (pane === "topics") return subjectName(subject);
  return isWide ? "" : group;
}

/** What the app remembers of it. */
export function placeOf({ pane, group, subject, topic, collection }: SubjectsState) {
  const place = { "active-subject": group };
  if (pane === "subjects") return place;
  if (pane === "collection") {
    return {
      ...place,
      "collection-collectionHandle": collection?.handle,
      "collection-header": collection?.title,
    };
  }
  return { ...place, subject, branch: pane === "concepts" ? topic : "" };
}

/** The name of what is on show, for the statistics; "" while it isn't known. */
export function screenName(state: SubjectsState): string {
  const { pane, collection } = state;
  if (pane === "collection") return `/${collection?.title}`;
  const title = titleOf(state);
  if (pane === "subjects") return title ? `Branches/${title}` : "Subjects";
  return title && `${pane === "topics" ? "Topics" : "Concepts"}/${title}`;
}

/** Whether there is anything to go back to but out of the app. */
export function hasWayBack({ pane, group, isWide, search }: SubjectsState): boolean {
  return Boolean(search) || pane !== "subjects" || (group !== "" && !isWide);
}
