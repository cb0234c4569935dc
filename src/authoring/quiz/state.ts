import type { AuthoredQuestion } from "../../assessment/authored";
import type { Member } from "../../assessment/member";
import type { Outcome } from "../../components/outcome";
import { firstTree, type TreeState } from "../pickers/tree";
import { closedList, type QuestionList } from "./by-hand/state";
import { type Place, placeOf } from "./place";
import { firstPreview, type Preview } from "./preview/state";
import { newQuiz, type Quiz } from "./quiz";
import type { CountEditor, ShownSet } from "./sets/state";
import type { Complaint } from "./settings/rules";
import { firstSettings, type Settings } from "./settings/state";

/** What all regions of the quiz builder share. */
export interface BuilderState {
  place: Place;
  /** Null until the service has said who is signed in. */
  member: Member | null;
  /** What the page needs before its form can be filled in. */
  opening: Outcome<null>;
  view: "form" | "preview" | "questions";
  /** The quiz as it was last stored or sent, with the sets as they are now. */
  quiz: Quiz;
  /** It was stored for the first time from this page. */
  isCreatedHere: boolean;
  settings: Settings;
  /** On a narrow screen, all settings but the title wait behind a button. */
  showsSettings: boolean;
  /** In the order of the page. */
  sets: ShownSet[];
  count: CountEditor | null;
  /** The search for concepts that the address names, and how many sets it has found. */
  search: { eids: string; isNew: boolean; end: Outcome<number> };
  list: QuestionList;
  /** The questions about each concept whose list was opened, by the concept's encoded id. */
  questions: Readonly<Record<string, AuthoredQuestion[] | undefined>>;
  /** Something was changed since the service last stored the quiz. */
  isUnsaved: boolean;
  /** Whether the author is leaving on purpose, so that the browser needn't ask. */
  isLeaving: boolean;
  saving: Saving;
  feedback: Feedback;
  dialog: Dialog | null;
  /** Tells what is new on this page. */
  hasNotice: boolean;
  picker: TreeState;
  preview: Preview;
  /** The text of the button that leads back after a save. */
  backLabel: string;
}

export interface Saving {
  isRunning: boolean;
  /** Whether the form can't be changed until the save has ended. */
  isHeld: boolean;
  /** What the page says during the save. */
  text: string;
}

/** What is wrong, and where. */
export interface Feedback {
  message: string;
  complaints: Complaint[];
  /** The service takes no quiz of so many questions. */
  isOverLimit: boolean;
  /** What the service says of a quiz that it has stored: HTML. */
  warning: string;
}

export type Dialog =
  | { id: "conceptSelectorModal" }
  | { id: "messageModal"; message: string }
  | { id: "createUpdateSuccessModal"; message: string }
  | { id: "countWarningModal" }
  | { id: "loadingModal"; message: string };

export const noSaving: Saving = { isRunning: false, isHeld: false, text: "" };
export const noFeedback: Feedback = { message: "", complaints: [], isOverLimit: false, warning: "" };

export const firstState: BuilderState = {
  place: placeOf("", ""),
  member: null,
  opening: "waiting",
  view: "form",
  quiz: newQuiz,
  isCreatedHere: false,
  settings: firstSettings,
  showsSettings: false,
  sets: [],
  count: null,
  search: { eids: "", isNew: false, end: { payload: 0 } },
  list: closedList,
  questions: {},
  isUnsaved: false,
  isLeaving: false,
  saving: noSaving,
  feedback: noFeedback,
  dialog: null,
  hasNotice: false,
  picker: firstTree,
  preview: firstPreview,
  backLabel: "Back to My Quizzes",
};
