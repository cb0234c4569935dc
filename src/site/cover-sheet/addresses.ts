import { readConceptHandle } from "../../runtime/address/concept-handle";
import type { TreeNode } from "../resource-types/address";
import type { SheetRequest } from "./request";

// Where a cover sheet leads to. Others read these addresses: the order of the parameters stays.

/** Those of the named values that there are, each with its "&". */
function parameters<Name extends string>(values: Partial<Record<Name, string>>, ...names: Name[]): string {
  return names.map((name) => (values[name] ? `&${name}=${values[name]}` : "")).join("");
}

export const collectionOf = (request: SheetRequest): string =>
  parameters(request, "collectionHandle", "conceptCollectionHandle", "collectionCreatorID");

const launch = ["context", "assignmentId", "appID", "launch_key", "ltiContextID"] as const;

/** A branch has two parts in its id: "MAT.ALG". */
export function branchHandleOf(domain: TreeNode | undefined): string {
  let handle = "";
  for (let node = domain; node?.parent && (node.encodedID ?? "").split(".").length > 2; node = node.parent)
    handle = node.parent.handle ?? "";
  return handle;
}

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

/** `route` is the branch or the collection's concept, with its slash. */
export function practiceDetails(request: SheetRequest, route: string, handle: string): string {
  const referrer = encodeURIComponent(request.referrer);
  return `/assessment/ui/?test/detail/practice${route}/${handle}&coversheet=true&referrer=${referrer}${parameters(request, ...launch)}`;
}

export function quizDetails(request: SheetRequest): string {
  const { handle, login, referrer } = request;
  return `/assessment/ui/?test/detail/quiz/${handle}/user:${login}&referrer=${referrer}&attemptPageReferrer=practice_details&coversheet=true${parameters(request, ...launch)}`;
}

/** By its path on the site: "/asmtquiz/Lines/user:ben". */
export function launchedQuizDetails(request: SheetRequest, perma: string): string {
  const route = perma.replace("/asmt", "").replace(/^\//, "");
  return `/assessment/ui/?test/detail/${route}&referrer=${request.referrer}&coversheet=true${parameters(request, ...launch, "lmsConceptID")}`;
}

/** The page that is left stands last, with all its own parameters; what it says of the collection isn't said twice. */
export function leavingFor(address: string, request: SheetRequest, here: string): string {
  const { conceptCollectionHandle, collectionCreatorID, collectionHandle, ep } = request;
  const isNew = (name: string) => !here.includes(name);
  const concept = conceptCollectionHandle && isNew("conceptCollectionHandle");
  return [
    address,
    concept && parameters({ conceptCollectionHandle }, "conceptCollectionHandle"),
    concept && isNew("collectionCreatorID") && parameters({ collectionCreatorID }, "collectionCreatorID"),
    isNew("collectionHandle") && parameters({ collectionHandle }, "collectionHandle"),
    `&isPageView=true&ep=${ep || here}`,
  ]
    .filter(Boolean)
    .join("");
}

/** From one test to the next, where the sheet is a page; null without one. */
export function nextPage(
  { handle, login }: { handle?: string; login?: string },
  { assignmentId, ep }: Pick<SheetRequest, "assignmentId" | "ep">,
): string | null {
  if (!handle) return null;
  const route = login ? `quiz/${handle}/user:${escape(login)}` : `practice/${handle}`;
  const back = assignmentId && `&assignmentId=${assignmentId}&ep=${encodeURIComponent(ep)}`;
  return `/assessment/ui/?test/detail/${route}&isPageView=true${back}`;
}
