import type { Member } from "../../assessment/member";
import { type Outcome, payloadOf } from "../../components/outcome";
import type { SuggestionField } from "../../components/suggestions/field";
import type { Collection } from "../../content/collections";
import type { GroupName } from "../../subjects/groups";
import {
  knownConcepts,
  nothingOpen,
  type OpenSubject,
  subjectName,
  topicName,
} from "../../subjects/open-subject/state";
import { type FoundConcept, scoreNameOf } from "../../subjects/search/hits";

export interface SubjectsState extends OpenSubject {
  member: Member | null;
  /** The member has never practised. */
  isNew: boolean;
  /** How many assignments are to do. */
  assignments: number;
  /** All subjects show at once, and a subject's topics beside the concepts of one. */
  isWide: boolean;
  pane: "subjects" | "topics" | "concepts" | "collection";
  /** The group whose subjects a phone shows; "" for the list of groups. */
  group: GroupName | "";
  /** The open subject's encoded id. */
  subject: string;
  collection: Collection | null;
  /** The collection's topic that fills a phone's screen. */
  collectionTopic: string;
  search: Search | null;
  /** Whether the learner went on or back to what shows now, for the movement; "" when the page began there. */
  way: "on" | "back" | "";
}

/** The search covers everything else while it is open. */
export interface Search extends SuggestionField {
  /** The words that were looked for; null before the first search. */
  term: string | null;
  found: Outcome<FoundConcept[]>;
}

export const firstState: SubjectsState = {
  ...nothingOpen,
  member: null,
  isNew: false,
  assignments: 0,
  isWide: false,
  pane: "subjects",
  group: "",
  subject: "",
  collection: null,
  collectionTopic: "",
  search: null,
  way: "",
};

/** The names of the best scores that belong to what is on show. */
export function wantedScores(state: SubjectsState): string[] {
  if (!state.search) return knownConcepts(state).map(({ encodedID }) => encodedID);
  const found = payloadOf(state.search.found) ?? [];
  return found.map(scoreNameOf);
}

/** What the header says; "" leaves it to the maker's logo. */
export function titleOf(state: SubjectsState): string {
  const { pane, group, isWide, subject, collection, collectionTopic } = state;
  if (pane === "collection") return (!isWide && collectionTopic) || collection?.title || "";
  if (pane === "concepts") return topicName(state);
  if (pane === "topics") return subjectName(subject);
  return isWide ? "" : group;
}

/** The fields of the app state that remember the learner's place. */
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
  if (pane === "collection") return collection ? `/${collection.title}` : "";
  const title = titleOf(state);
  if (pane === "subjects") return title ? `Branches/${title}` : "Subjects";
  return title && `${pane === "topics" ? "Topics" : "Concepts"}/${title}`;
}

/** Whether there is a step back that doesn't leave the app. */
export function hasWayBack({ pane, group, isWide, search }: SubjectsState): boolean {
  return Boolean(search) || pane !== "subjects" || (group !== "" && !isWide);
}
