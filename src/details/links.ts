import { isMakersOwn } from "../assessment/owner";
import type { Test } from "../assessment/records";
import { getHashParam } from "../runtime/address/addresses";
import { carried, collection, returnParameter } from "../runtime/address/carried";
import type { DetailsAddress } from "../runtime/address/details-address";
import { ownPart } from "../runtime/address/page-address";
import { pages } from "../runtime/address/pages";
import { practiceLink } from "../runtime/address/practice-links";
import { NO_WAY_BACK, returnAddress } from "../runtime/address/return-address";
import { hostAddress } from "../runtime/index-page/host-address";
import { isFromClass } from "../runtime/launch";
import type { NextTest } from "./next/state";
import { isFullPage, type PagePlace } from "./place";

// Other pages and sites read these addresses: the order of the parameters stays, and so do their values, as they
// were given.

/** The player, with the page's own test or the one that follows. */
export function startAddress(
  address: DetailsAddress,
  { isFramed }: PagePlace,
  test: Test | NextTest,
  here = location.href,
): string {
  const [before, after] = withoutCollection(isFramed ? address.ep : "");
  const comesBackHere = address.isEmbed || assessment_configs.isApp();
  return [
    "_id" in test ? routeOf(address, test) : nextRoute(test),
    carried(address, "embed", "context", "assignmentId", "nextPractice", "launch_key"),
    address.accessToken && `&accessToken=${address.accessToken}`,
    carried(
      address,
      "appID",
      "ltiContextID",
      "lmsGroupID",
      "lmsConceptID",
      "isSC",
      ...collection,
      "referrer",
    ),
    after && "&iscollectionurl=true",
    returnParameter({ ep: comesBackHere ? backHere(address, here) : before || address.ep }),
  ].join("");
}

/** This page again, without a way on to a stranger. */
const backHere = ({ ep }: DetailsAddress, here: string): string =>
  ep === NO_WAY_BACK || returnAddress(ep) ? here : ownPart(here);

/** As the page's own address names the test. By its id alone, the player would take a practice for a quiz. */
function routeOf({ testViewhashParam }: DetailsAddress, test: Test): string {
  const [, route = `test/view/${test._id}`] = testViewhashParam.split("?");
  const hasType = /^test\/view\/\w+\//.test(route);
  return `${pages.practice()}?${hasType || !isMakersOwn(test) ? route : route.replace("view", "view/practice")}`;
}

const nextRoute = ({ named }: NextTest) =>
  practiceLink("view", "testId" in named ? { handle: named.testId } : named);

/** The page around this one names its collection at the end of its address, and would name it twice. */
function withoutCollection(ep: string): [before: string, after: string] {
  const start = ep.search(/&(concept)?collectionhandle/i);
  return start < 0 ? [ep, ""] : [ep.slice(0, start), ep.slice(start)];
}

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

/** Where the page leads back to; null when nobody may follow that, or the page around this one does it. */
export function wayBack(address: DetailsAddress, place: PagePlace, topic = ""): string | null {
  const target = returnAddress(address.ep);
  if (assessment_configs.isApp()) return target ?? pages.home();
  if (!isFullPage(address, place)) return target === returnAddress(place.host) ? null : target;
  if (address.ep) return target && onSite(address, target, topic);
  return `${pages.practice()}browse/practice/${address.branchInfo}`;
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

/** The report of an attempt at a quiz, counted from the latest. */
export function attemptAddress(
  address: DetailsAddress,
  testId: string,
  offset: number,
  here = location.href,
): string {
  return [
    `${pages.practice()}?test/detail/quiz/${testId}&scoreOffset=${offset}`,
    carried(address, "context", "ltiContextID", "lmsGroupID", "lmsConceptID", "launch_key", "appID"),
    carried(address, "referrer", "assignmentId", "nextPractice", "isSC", "embed"),
    returnParameter({ ep: assessment_configs.isApp() || !address.ep ? backHere(address, here) : address.ep }),
  ].join("");
}
