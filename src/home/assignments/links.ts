import type { AssignedConcept } from "../../content/assignments";
import { parseAddress } from "../../platform/address";
import { resourceType } from "../../resources/types";
import { encodeValue } from "../../runtime/address/page-address";
import { practiceLink } from "../../runtime/address/practice-links";

/** The details of a quiz; `returnTo` leads back to the assignment. */
export function quizAddress(
  { handle, login }: AssignedConcept,
  assignmentId: number,
  returnTo: string,
): string {
  const parameters = {
    referrer: "assignmentPage",
    attemptPageReferrer: "practice_details",
    coversheet: true,
    assignmentId,
    isPageView: true,
  };
  return practiceLink("detail", { handle, owner: `user:${login}` }, parameters, returnTo);
}

/** The details of a practice, whose attempts then count for the assignment's collection. */
export function practiceAddress(
  { collectionHandle, collectionCreatorID, conceptCollectionHandle }: AssignedConcept,
  handle: string,
  assignmentId: number,
  returnTo: string,
): string {
  const collection = { collectionHandle, collectionCreatorID, conceptCollectionHandle };
  return practiceLink("detail", { handle }, { isPageView: true, assignmentId, ...collection }, returnTo);
}

/** Null when the assignment names no resource: then the learner chooses among all of the concept's. */
export function resourceAddress(part: AssignedConcept): string | null {
  const contextUrl = part.contextUrl?.trim();
  if (!contextUrl) return null;
  if (!resourceType(part.type).hasOwnPage) return onService(commonPage(part));
  const isMarked = part.type !== "vimbo" || contextUrl.includes("noReturn");
  const mark = contextUrl.includes("?") ? "&" : "?";
  return onService(isMarked ? contextUrl : `${contextUrl}${mark}referrer=assessment_assignment`);
}

function commonPage({ handle, type, domains, login }: AssignedConcept): string {
  const domain = domains?.[0];
  const branch = domain?.branchInfo;
  const isMembers = branch?.subject === "UGC";
  return embedPage({
    module: "modality",
    handle,
    mtype: type,
    context: type === "section" ? "" : domain?.handle || handle,
    branch: branch?.handle ?? "",
    nochrome: "true",
    ...(isMembers && { realm: `user:${login}` }),
    ...(assessment_configs.isApp() && { referrer: "__app" }),
  });
}

/** How the embed page names the kinds of resources among which it can choose. */
const filters: Record<string, string> = {
  Read: "text",
  Video: "multimedia",
  Activities: "activities",
  Assessments: "assessment",
  "Web Links": "web_links",
  "Real World": "real_world",
};

/** All resources of one kind for a concept. */
export function resourcesAddress(handle: string, branch: string, kind: string): string {
  const selectedFilter = filters[kind] ?? "others";
  const parameters = {
    module: "concept",
    handle,
    branch: branch.toLowerCase(),
    nochrome: "true",
    selectedFilter,
  };
  return onService(embedPage(parameters))!;
}

function embedPage(parameters: Record<string, string>): string {
  const pairs = Object.entries(parameters).map(([name, value]) => `${name}=${encodeValue(value)}`);
  return `/embed/#${pairs.join("&")}`;
}

/**
 * The whole address. In the app, a path means the service's host, not the phone's; some resources are on other hosts.
 */
function onService(address: string): string | null {
  const target = parseAddress(address, API_SERVER_URL || location.href);
  return target && /^https?:$/.test(target.protocol) ? target.href : null;
}
