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
  const { pathname } = window.parent.location;
  // An administration page wants its visitors back, wherever else they came from.
  const back = pathname.includes("vbdadmin") ? pathname : options.ep;
  const { conceptId = "", testHandle = "", questionId = "" } = options;

  switch (options.page) {
    case "testDetails":
      listener.loadTestDetailsPage?.();
      break;
    case "createQuestion":
      listener.contributeQuestionForConcept?.({ conceptId });
      break;
    case "createQuestionForQuiz":
      if (conceptId && testHandle)
        listener.setParentURL?.(
          builderAddress(`create/${conceptId}&testHandle=${testHandle}`, options, back),
        );
      break;
    case "editQuestion":
      if (conceptId && testHandle)
        listener.setParentURL?.(
          builderAddress(`edit/${questionId}&testHandle=${testHandle}&conceptId=${conceptId}`, options, back),
        );
      break;
  }
}

/** Values stand as the caller gave them. */
function builderAddress(route: string, options: HandOff, returnTo: string | undefined): string {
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
  return withReturnAddress(`${BUILDER}?${route}${given.join("")}`, returnTo);
}
