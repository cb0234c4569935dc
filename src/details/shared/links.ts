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

/** Parts an address before its collection. The page around this one adds the collection again at the end. */
export function withoutCollection(ep: string): [before: string, after: string] {
  const start = ep.search(/&(concept)?collectionhandle/i);
  return start < 0 ? [ep, ""] : [ep.slice(0, start), ep.slice(start)];
}

/**
 * Adapts the address to the web site, which frames our home page in one of its own, and whose pages to browse can open
 * at a topic.
 */
export function onSite(here: DetailsAddress, target: string, topic: string): string {
  const address = target.replace("/&", "?");
  const isBrowsing = /\/assessment\/ui\/browse|\/browse\/practice/.test(address);
  const isHome = address.includes("/assessment/ui") && !isBrowsing && !getHashParam(address);
  if (isHome && !here.isEmbed && !isFromClass(here)) return "/my/dashboard/#selfstudy";
  if (!address.includes("/assessment/ui/browse")) return address;
  // An address with a search stays as it is.
  if (!topic || address.includes("searchVal=")) return address;
  const [page, ...query] = address.split("?");
  const others = query
    .join("?")
    .split("&")
    .filter((parameter) => parameter && !parameter.startsWith("topic="));
  return `${page}?${[`topic=${topic}`, ...others].join("&")}`;
}
