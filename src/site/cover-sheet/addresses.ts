import { readConceptHandle } from "../../runtime/address/concept-handle";
import { keepRoute, keepValue, ownPart } from "../../runtime/address/page-address";
import type { CoverSheetRequest } from "../../runtime/frame/frames";
import { placeOf, type SheetRequest } from "./request";

// Where a cover sheet leads to. Others read these addresses: the order of the parameters stays.

/** The named values that aren't empty, each as "&name=value". */
function parameters<Name extends string>(values: Partial<Record<Name, string>>, ...names: Name[]): string {
  return names.map((name) => (values[name] ? `&${name}=${keepValue(values[name])}` : "")).join("");
}

export const collectionOf = (request: Partial<SheetRequest>): string =>
  parameters(request, "collectionHandle", "conceptCollectionHandle", "collectionCreatorID");

const launch = ["context", "assignmentId", "appID", "launch_key", "ltiContextID"] as const;

/** The site's page with all resources of a concept; "" where it isn't known which. */
export function resourcePage(
  { conceptCollectionHandle }: SheetRequest,
  { branch, concept }: { branch: string; concept: string },
): string {
  if (conceptCollectionHandle) {
    const { collection, concept: conceptInIt = "" } = readConceptHandle(conceptCollectionHandle);
    return `/c/${collection.toLowerCase()}/${conceptInIt}`;
  }
  return branch && `/${branch.toLowerCase()}/${concept.toLowerCase()}`;
}

/** The details of a practice. `route` is the branch or the collection's concept, beginning with a slash. */
export function practiceDetails(request: SheetRequest, route: string, handle: string): string {
  const referrer = encodeURIComponent(request.referrer);
  return `/assessment/ui/?test/detail/practice${route}/${handle}&coversheet=true&referrer=${referrer}${parameters(request, ...launch)}`;
}

export function quizDetails(request: SheetRequest): string {
  const { handle, login, referrer } = request;
  return `/assessment/ui/?test/detail/${keepRoute(`quiz/${handle}/user:${login}`)}&referrer=${referrer}&attemptPageReferrer=practice_details&coversheet=true${parameters(request, ...launch)}`;
}

/** The details of a quiz, which is named by its path on the site: "/asmtquiz/Lines/user:ben". */
export function launchedQuizDetails(request: SheetRequest, perma: string): string {
  const route = perma.replace("/asmt", "").replace(/^\//, "");
  return `/assessment/ui/?test/detail/${keepRoute(route)}&referrer=${request.referrer}&coversheet=true${parameters(request, ...launch, "lmsConceptID")}`;
}

/**
 * The address to go to, with this page as the way back. That comes last, as it runs to the end; what it says of the
 * collection isn't repeated. It may name the place of another concept there, such as the last one's.
 */
export function leavingFor(address: string, asked: SheetRequest, here: string): string {
  const back = asked.ep || here;
  const said = `${ownPart(back)}&`;
  // Some only name the concept's handle, which begins with that of the collection.
  const { collection } = readConceptHandle(asked.conceptCollectionHandle);
  const collectionHandle = asked.collectionHandle || (said.includes("collectionHandle=") ? collection : "");
  const request = { ...asked, collectionHandle };
  const unsaid = (name: "conceptCollectionHandle" | "collectionCreatorID" | "collectionHandle") =>
    said.includes(`${name}=${request[name]}&`) ? "" : parameters(request, name);
  const concept = unsaid("conceptCollectionHandle");
  const place = concept && concept + unsaid("collectionCreatorID");
  return `${address}${place}${unsaid("collectionHandle")}&isPageView=true&ep=${back}`;
}

/** The page of the next test, for a sheet that is a page of its own; null without a next test. */
export function nextPage(
  next: Partial<CoverSheetRequest>,
  { assignmentId, ep }: Pick<SheetRequest, "assignmentId" | "ep">,
): string | null {
  const { handle, login } = next;
  if (!handle) return null;
  const route = login ? `quiz/${keepRoute(handle)}/user:${escape(login)}` : `practice/${handle}`;
  const back = assignmentId && `&assignmentId=${assignmentId}&ep=${encodeURIComponent(ep)}`;
  return `/assessment/ui/?test/detail/${route}&isPageView=true${collectionOf(placeOf(next))}${back}`;
}
