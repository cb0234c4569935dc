import { getAssessmentFrameListener } from "../frame/frames";
import { withReturnAddress } from "./page-address";

export interface HandOff {
  page?: "testDetails" | "createQuestion" | "editQuestion" | "createQuestionForQuiz";
  conceptId?: string;
  testHandle?: string;
  questionId?: string;
  referrer?: string;
  coversheetURL?: string;
  collectionHandle?: string;
  collectionCreatorID?: string | number;
  absoluteHandle?: string;
  /** The return address to pass on. */
  ep?: string;
}

const BUILDER = "/assessment/ui/views/question.builder.html";

/** Hands the navigation to the page that frames this one. */
export function loadPage(options: HandOff): void {
  const listener = getAssessmentFrameListener();
  if (!listener) return;
  if (options.page === "testDetails") listener.loadTestDetailsPage?.();
  else if (options.page === "createQuestion")
    listener.contributeQuestionForConcept?.({ conceptId: options.conceptId ?? "" });
  else {
    const { pathname } = window.parent.location;
    // An administration page wants its visitors back, wherever else they came from.
    const address = quizQuestionAddress(
      pathname.includes("vbdadmin") ? { ...options, ep: pathname } : options,
    );
    if (address) listener.setParentURL?.(address);
  }
}

/** Where a question for a quiz is written or changed; null without a concept and a quiz. */
export function quizQuestionAddress(options: HandOff): string | null {
  const { page, conceptId, testHandle, questionId = "" } = options;
  if (!conceptId || !testHandle) return null;
  if (page === "createQuestionForQuiz")
    return builderAddress(`create/${conceptId}&testHandle=${testHandle}`, options);
  if (page === "editQuestion")
    return builderAddress(`edit/${questionId}&testHandle=${testHandle}&conceptId=${conceptId}`, options);
  return null;
}

/** Values stand as the caller gave them. */
function builderAddress(route: string, options: HandOff): string {
  const fields = {
    referrer: options.referrer,
    coversheetUrl: options.coversheetURL,
    collectionHandle: options.collectionHandle,
    collectionCreatorID: options.collectionCreatorID,
    absoluteHandle: options.absoluteHandle,
  };
  const given = Object.entries(fields)
    .filter(([, value]) => value)
    .map(([name, value]) => `&${name}=${value}`);
  return withReturnAddress(`${BUILDER}?${route}${given.join("")}`, options.ep);
}
