import { withoutSecrets } from "../../platform/secrets";

/** The size that a framed page asks its host for, in CSS pixels. */
export interface ResizeRequest {
  width?: number;
  height?: number;
  /** The host adds no padding of its own. */
  noPadding?: boolean;
  /** The height is exact: a listener in the sender's own window uses it unmeasured. */
  reduceSpace?: boolean;
}

export interface CoverSheetRequest {
  eid?: string;
  handle?: string;
  login?: string;
  conceptTitle?: string;
  assignmentId?: string;
  collectionHandle?: string;
  collectionCreatorID?: string | number;
  conceptCollectionHandle?: string;
  coversheet_home: string;
}

/** One of the member's tests, and how others are to hear of it. */
export interface SharedTest {
  /** With its owner's space behind a slash, where it has one. */
  handle: string;
  encodedId: string;
  type: string;
  shareVia: "twitter" | "facebook" | "mail";
  concepthandle: string;
  branchhandle: string;
}

/** What a page offers on its window to the pages that it frames. Hosts differ in what they offer. */
export interface AssessmentFrameListener {
  resize?(request: ResizeRequest): void;
  /** The host page's own full address. */
  getParentURL?(): string;
  /** Opens an address in place of the host page. */
  setParentURL?(address: string): void;
  showSigninDialog?(options?: { hashUrl?: string; returnTo?: string }): void;
  loadTestDetailsPage?(): void;
  /** Opens the page of one of the member's tests, or their editor: see the list of these tests. */
  loadTestDetails?(test: { handle?: string; encodedId?: string; type?: string; mode: string }): void;
  shareTest?(test: SharedTest): void;
  /** Shows the page of another concept, or of a quiz by its handle and its owner's login. */
  loadCoverSheet?(request: CoverSheetRequest): void;
  contributeQuestionForConcept?(concept: { conceptId: string }): void;
  /**
   * The next three are for the quiz editor: they tell its title, that its list of questions opens or closes, and that
   * it wants to go back.
   */
  setTitle?(title: string): void;
  renderEditMode?(isOn: boolean): void;
  backHandle?(): void;
  /** What the quiz builder does when the host's own back control is pressed. */
  handleBack?(event?: Event): object;
  trigger?(event: string | { type: string; [field: string]: unknown }): void;
}

declare global {
  interface Window {
    assessmentFrameListener?: AssessmentFrameListener;
    /** Set by the player in the practice widget: submits the practice, and ends when the service has it. */
    submitTestFromWidget?(): Promise<void> | undefined;
    /**
     * Set by the report in the practice widget: fits it to another size. `limit` is the most tries that the learner
     * has; without it, they may try again without a question.
     */
    handleReportView?(limit?: number): void;
  }
}

/** The listener of the page that frames this one, or this page's own when nothing frames it. */
export function getAssessmentFrameListener(): AssessmentFrameListener | false {
  try {
    return window.parent.assessmentFrameListener ?? false;
  } catch {
    console.log("!!! Could not get assessmentFrameListener !!!");
    return false;
  }
}

export function isParentCrossOrigin(parent: Window): boolean {
  try {
    console.log(withoutSecrets(parent.location.href));
    return false;
  } catch {
    return true;
  }
}
