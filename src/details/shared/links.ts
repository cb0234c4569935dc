import { getHashParam } from "../../runtime/address/addresses";
import type { DetailsAddress } from "../../runtime/address/details-address";
import { practiceLink } from "../../runtime/address/practice-links";
import { hostAddress } from "../../runtime/index-page/host-address";
import { isFromClass } from "../../runtime/launch";
import type { NextTest } from "./next/state";
import type { PagePlace } from "./place";

/** The details of the test that follows, which lead back to where this page was opened from, else to `here`. */
export function nextAddress(
  address: DetailsAddress,
  { isFramed }: PagePlace,
  next: NextTest,
  here: string,
): string {
  const { named, collection } = next;
  const { branchEID: eid, branchInfo: branch, assignmentId } = address;
  const returnTo = address.ep || hostAddress() || here;
  return practiceLink(
    "detail",
    named,
    { ...("owner" in named && { eid, branch }), isPageView: true, assignmentId, ...collection },
    isFramed ? withoutCollection(returnTo)[0] : returnTo,
  );
}

/** The page around this one names its collection at the end of its address, and would name it twice. */
export function withoutCollection(ep: string): [before: string, after: string] {
  const start = ep.search(/&(concept)?collectionhandle/i);
  return start < 0 ? [ep, ""] : [ep.slice(0, start), ep.slice(start)];
}

/** The web site frames our home in a page of its own, and the pages to browse by subject open at a topic. */
export function onSite(here: DetailsAddress, target: string, topic: string): string {
  const address = target.replace("/&", "?");
  const isBrowsing = /\/assessment\/ui\/browse|\/browse\/practice/.test(address);
  const isHome = address.includes("/assessment/ui") && !isBrowsing && !getHashParam(address);
  if (isHome && !here.isEmbed && !isFromClass(here)) return "/my/dashboard/#selfstudy";
  if (!address.includes("/assessment/ui/browse")) return address;
  // A search stays where it was, and so does the topic, while nobody knows the concept's own.
  if (!topic || address.includes("searchVal=")) return address;
  const [page, ...query] = address.split("?");
  const others = query
    .join("?")
    .split("&")
    .filter((parameter) => parameter && !parameter.startsWith("topic="));
  return `${page}?${[`topic=${topic}`, ...others].join("&")}`;
}
