import type { Member } from "../assessment/member";
import { emptyField, type SuggestionField } from "../components/suggestions/field";
import type { Collection } from "../content/collections";
import type { GroupName } from "../subjects/groups";
import { knownConcepts, nothingOpen, type OpenSubject } from "../subjects/open-subject/state";
import { scoreNameOf } from "../subjects/search/hits";
import { type BrowsePlace, firstPlace } from "./address";
import { foundIn, type Search } from "./search/state";

export interface BrowseState extends OpenSubject {
  place: BrowsePlace;
  screen: "home" | "subject" | "collection";
  /** Topics stand beside concepts. */
  isWide: boolean;
  /** Null for a guest, undefined until the service has said who is here. */
  member: Member | null | undefined;
  /** The group whose subjects a phone shows; "" for the list of groups. */
  group: GroupName | "";
  /** The open subject's encoded id. */
  subject: string;
  collection: Collection | null;
  /** The title of its open topic. */
  collectionTopic: string;
  /** Whether the visitor went on or back to what shows now, for the movement; "" when the page began there. */
  way: "on" | "back" | "";
  /** What has opened below the header. */
  menu: "subjects" | "profile" | null;
  signOut: "offered" | "under way" | "failed";
  field: SuggestionField;
  /** The visitor has searched with an empty field. */
  lacksTerm: boolean;
  /** The search covers everything else while it is open. */
  search: Search | null;
}

export const firstState: BrowseState = {
  ...nothingOpen,
  place: firstPlace,
  screen: "home",
  isWide: false,
  member: undefined,
  group: "",
  subject: "",
  collection: null,
  collectionTopic: "",
  way: "",
  menu: null,
  signOut: "offered",
  field: emptyField,
  lacksTerm: false,
  search: null,
};

/** The names of the best scores that belong to what is on show. Guests have none. */
export function wantedScores(state: BrowseState): string[] {
  if (!state.member) return [];
  if (state.search) return foundIn(state.search).map(scoreNameOf);
  return state.screen === "subject" ? knownConcepts(state).map(({ encodedID }) => encodedID) : [];
}
