import type { AuthoredQuestion, Credit, Level, QuestionVariable } from "../../assessment/authored";
import type { QuestionForm } from "../../assessment/authored/questions";
import type { Member } from "../../assessment/member";
import type { Outcome } from "../../components/outcome";
import type { Device } from "../devices";
import { firstPickers, type PickersState } from "../pickers/state";
import type { CreditForm } from "./credits/state";
import { noObjects, type ObjectsState } from "./geometry/state";
import { type Answers, firstAnswers } from "./kinds/answers";
import type { Complaint } from "./kinds/complaint";
import { type DetailsState, firstDetails } from "./metadata/state";
import { type Place, placeOf } from "./opening/place";

/**
 * A question as its author is writing it. All its texts are HTML as it is stored: formulas stand in it as spans, and
 * a variable as its name between two "$". In the stem, an answer that was cut out of it is a span: see `answerPlaces`.
 */
export interface Question {
  /** Empty until the service has stored it. */
  questionId: string;
  /** It was never published. */
  draft: boolean;
  stem: string;
  answers: Answers;
  /** Whether answers have feedback. What was written stays here when it is switched off. */
  hasFeedback: boolean;
  solution: string;
  questionLevel: Level;
  variables: Variable[];
  /** The number of the next variable: an id is never given twice. */
  variableCount: number;
  hints: Hint[];
  credits: Credit[];
  concepts: Concept[];
  /** "0" is Kindergarten, "20" higher education. */
  grades: string[];
  standards: string[];
  license: string;
  source: string;
  languageCode: string;
  /** As it is typed, with ";" between the terms. */
  searchTerms: string;
  /** The next four are set by administrators. */
  diagnostic: boolean;
  /** Ids of the resources that belong to the question. */
  pSet: string[];
  collectionHandles: string[];
  simIDs: string[];
  isPublic: boolean;
  /** When the service stored it, and when it last changed. */
  createdOn: string;
  updatedOn: string;
}

export interface Variable extends QuestionVariable {
  /** "variable_" and a number. */
  id: string;
}

export interface Hint {
  /** "hint_" and a number. */
  id: string;
  text: string;
}

export interface Concept {
  encodedID: string;
  /** Missing until it was looked up. */
  title?: string;
  handle?: string;
  branchName?: string;
  /** Where it stands in a collection. */
  collectionHandle?: string;
  collectionCreatorID?: string | number;
  absoluteHandle?: string;
}

export const newQuestion: Question = {
  questionId: "",
  draft: true,
  stem: "",
  answers: firstAnswers["multiple-choice"],
  hasFeedback: false,
  solution: "",
  questionLevel: "medium",
  variables: [],
  variableCount: 0,
  hints: [],
  credits: [],
  concepts: [],
  grades: [],
  standards: [],
  license: "CC BY-NC",
  source: "",
  languageCode: "en",
  searchTerms: "",
  diagnostic: false,
  pSet: [],
  collectionHandles: [],
  simIDs: [],
  isPublic: false,
  createdOn: "",
  updatedOn: "",
};

/** What all regions of the question builder share. */
export interface BuilderState {
  place: Place;
  /** The page is drawn once the question is there, or a new one can begin. */
  opening: Outcome<null>;
  question: Question;
  /** Null until the service has said who is signed in. */
  member: Member | null;
  /** The concept that the page's address names; it counts while the question has none. */
  encodedID: string;
  /** From the page's address: who the question is written for, where that is somebody else. */
  impersonateMemberID: string;
  saving: Saving;
  /** What kept the question from being published when the author last tried. */
  complaints: Complaint[];
  /** Why the author's last step wasn't taken; the next change forgets it. */
  refusal: Complaint | null;
  /** Words of the stem are selected that could be cut out as an answer. */
  canCut: boolean;
  pickers: PickersState;
  details: DetailsState;
  /** Null while no credit is being written. */
  creditForm: CreditForm | null;
  /** The figures to set into a text, and the tool that draws them. */
  objects: ObjectsState;
  isPublishing: boolean;
  /** What still has to be done before the page is left; null while the author stays. */
  leaving: Leaving | null;
  /** What went wrong with something that the author asked for, as HTML. */
  error: string;
  /** The panel that is open beside the question. */
  openPanel: Panel | null;
  /** The text that is shown once the question is published. */
  message: string | null;
  /** The open list of devices for the preview, if any. */
  devices: DeviceList;
  /** Null while the form shows. */
  preview: Preview | null;
}

type Leaving = "saving question" | "deleting question" | "copying question" | "copied";

export type Panel = "completion" | "variables";

/** Where the list of devices is open: in the bar below the question, or in the message after publishing it. */
export type DeviceList = "bar" | "message" | null;

/** The preview, which shows the question as learners get it. */
export interface Preview {
  /** Null on a phone, where the preview fills the screen. */
  device: Device | null;
  /** What the player has asked for. */
  height: number | null;
}

export interface Saving {
  isRunning: boolean;
  /** Why the last save failed, in words for the author, as HTML; empty when it didn't. */
  failure: string;
  /** When the service last stored something, as `Date.now()` tells it; null before. */
  savedAt: number | null;
  /** The question as the service has it; null before there is one. */
  stored: QuestionForm | null;
  /** `stored` with what the page has filled in by itself since. Any difference from this is the author's change. */
  untouched: QuestionForm | null;
  /** The question as the service last gave it, and when: another page or device may have saved it since. */
  given: Question | null;
  givenAt: number;
  /** The last reply itself, for pages around this one. */
  reply: AuthoredQuestion | null;
  /** What was sent since without a reply. It may have arrived. */
  unheard: QuestionForm[];
  /** A published question gets a new revision with the first change that is made on this page. */
  newRev: boolean;
}

export const nothingSaved: Saving = {
  isRunning: false,
  failure: "",
  savedAt: null,
  stored: null,
  given: null,
  givenAt: 0,
  reply: null,
  unheard: [],
  untouched: null,
  newRev: true,
};

export const firstState: BuilderState = {
  place: placeOf(""),
  opening: "waiting",
  question: newQuestion,
  member: null,
  encodedID: "",
  impersonateMemberID: "",
  saving: nothingSaved,
  complaints: [],
  refusal: null,
  canCut: false,
  pickers: firstPickers,
  details: firstDetails,
  creditForm: null,
  objects: noObjects,
  isPublishing: false,
  leaving: null,
  error: "",
  openPanel: null,
  message: null,
  devices: null,
  preview: null,
};
