import { getAssessmentFrameListener } from "../frame/frames";
import { returnAddress } from "./return-address";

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
          `${BUILDER}?create/${conceptId}&testHandle=${testHandle}${passedOn(options, back)}`,
        );
      break;
    case "editQuestion":
      if (conceptId && testHandle)
        listener.setParentURL?.(
          `${BUILDER}?edit/${questionId}&testHandle=${testHandle}&conceptId=${conceptId}${passedOn(options, back)}`,
        );
      break;
  }
}

/** The return address ends the address, for whoever reads it takes all that follows. */
function passedOn(options: HandOff, back: string | undefined): string {
  const fields = {
    referrer: options.referrer,
    coversheetUrl: options.coversheetURL,
    collectionHandle: options.collectionHandle,
    collectionCreatorID: options.collectionCreatorID,
    absoluteHandle: options.absoluteHandle,
    ep: returnAddress(back),
  };
  return Object.entries(fields)
    .filter(([, value]) => value)
    .map(([name, value]) => `&${name}=${value}`)
    .join("");
}
