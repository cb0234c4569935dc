import type { Standard } from "../../content/standards";
import type { CountedGroup } from "./groups";
import type { Ways } from "./load";
import { readOptions, type SheetRequest } from "./request";

export interface SheetState {
  request: SheetRequest;
  phase:
    | "loading"
    /** The page is being left for a practice or a quiz. */
    | "leaving"
    | "resources"
    /** The concept has no resources. */
    | "nothing"
    /** The service doesn't say where the sheet leads to. */
    | "lost";
  title: string;
  conceptHandle: string;
  /** Where the concept leads to, once that is known. */
  ways: Ways | null;
  groups: CountedGroup[];
  /** The visitor has opened the list of resources, which stays closed while a practice loads. */
  showsAll: boolean;
  standards: Standard[];
  /** Whether the service has been told that the learner is done with the concept; "" before. */
  study: "" | "sending" | "lost" | "completed";
  isPageView: boolean;
  isStudent: boolean;
  hasAssign: boolean;
  hasClose: boolean;
  /** The page that opened the sheet hears that the learner is done. */
  whenCompleted?(): void;
}

/** Nothing is known yet of what the sheet is about. */
const unread = {
  phase: "loading",
  title: "",
  conceptHandle: "",
  ways: null,
  groups: [],
  showsAll: false,
  standards: [],
  study: "",
} satisfies Partial<SheetState>;

export const firstSheet: SheetState = {
  ...unread,
  request: readOptions({}),
  isPageView: false,
  isStudent: false,
  hasAssign: false,
  hasClose: true,
};

/** Begins with another concept or quiz, and keeps what the sheet was opened with. */
export const another = (state: SheetState, change: Partial<SheetRequest>): SheetState => ({
  ...state,
  ...unread,
  request: { ...state.request, ...change },
});
