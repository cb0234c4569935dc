import { MAKER } from "../../assessment/owner";
import { conceptHandle } from "../../runtime/address/concept-handle";
import type { CoverSheetRequest } from "../../runtime/frame/frames";
import type { ConceptResource } from "../resources";

/** What pages of the site say when they open a cover sheet. */
export interface SheetOptions {
  encodedId?: string;
  /** The login of a quiz's owner, since two members may have quizzes with the same handle. */
  login?: string;
  /** The handle of a quiz. Practices are found by their concept. */
  handle?: string;
  conceptTitle?: string;
  /** "practice" or "quiz", with or without "asmt" before it. */
  mtype?: string;
  collectionHandle?: string;
  conceptCollectionAbsoluteHandle?: string;
  /** The concept's handle in the collection, such as "collection-::-concept". */
  conceptCollectionHandle?: string;
  collectionCreatorID?: string | number;
  assignmentId?: string;
  /** "completed" where the learner is done with the concept. */
  completed?: string;
  /** Hears that the learner is done. */
  callback?(): void;
  defaultPracticeModality?: ConceptResource;
  /** The element to draw the sheet into. Without it, the sheet opens over the page. */
  container?: Element | ArrayLike<Element>;
  isPageView?: boolean;
  /** Where the sheet leads back to. */
  ep?: string;
  referrer?: string;
}

/** The same from a page that a learning platform launched. */
export interface LaunchOptions
  extends Omit<SheetOptions, "login" | "completed" | "container" | "isPageView" | "mtype" | "conceptTitle"> {
  context?: string;
  appID?: string;
  launch_key?: string;
  ltiContextID?: string;
  lmsConceptID?: string;
  user: { is_student(): boolean };
  showAssignBtn?: boolean;
  showCloseBtn?: boolean;
}

/** What the sheet is about, and whatever the pages after it have to know. */
export interface SheetRequest {
  encodedId: string;
  login: string;
  handle: string;
  conceptTitle: string;
  isQuiz: boolean;
  collectionHandle: string;
  conceptCollectionHandle: string;
  collectionCreatorID: string;
  assignmentId: string;
  ep: string;
  referrer: string;
  context: string;
  appID: string;
  launch_key: string;
  ltiContextID: string;
  lmsConceptID: string;
}

/** A page may have left a place in its template unfilled: "@@collectionHandle@@". */
const filled = (value: string | number | undefined): string => {
  const text = `${value ?? ""}`;
  return text.startsWith("@") ? "" : text;
};

/** Where the next concept stands. Of the last one's place, only the collection itself may hold for both. */
export function placeOf(next: Partial<CoverSheetRequest>): Partial<SheetRequest> {
  const { collectionHandle, collectionCreatorID, conceptCollectionHandle } = readOptions(next);
  return { conceptCollectionHandle, ...(collectionHandle && { collectionHandle, collectionCreatorID }) };
}

export function readOptions(options: SheetOptions & Partial<LaunchOptions>, pageType = ""): SheetRequest {
  const text = (value?: string) => value || "";
  const collectionHandle = filled(options.collectionHandle);
  const conceptInIt = filled(options.conceptCollectionAbsoluteHandle);
  const both = collectionHandle && conceptInIt ? conceptHandle(collectionHandle, conceptInIt) : "";
  return {
    encodedId: text(options.encodedId),
    login: text(options.login),
    handle: text(options.handle),
    conceptTitle: text(options.conceptTitle),
    isQuiz: !options.encodedId || options.mtype?.replace(/^asmt/, "") === "quiz",
    collectionHandle,
    conceptCollectionHandle: filled(options.conceptCollectionHandle) || both,
    collectionCreatorID: filled(options.collectionCreatorID) || `${MAKER}`,
    assignmentId: text(options.assignmentId),
    ep: text(options.ep),
    referrer: options.referrer || pageType,
    context: text(options.context),
    appID: text(options.appID),
    launch_key: text(options.launch_key),
    ltiContextID: text(options.ltiContextID),
    lmsConceptID: text(options.lmsConceptID),
  };
}
