import { isMakersOwn } from "../assessment/owner";
import type { Test } from "../assessment/records";
import { carried, collection, returnParameter } from "../runtime/address/carried";
import type { DetailsAddress } from "../runtime/address/details-address";
import { keepValue, ownPart } from "../runtime/address/page-address";
import { pages } from "../runtime/address/pages";
import { practiceLink } from "../runtime/address/practice-links";
import { NO_WAY_BACK, returnAddress } from "../runtime/address/return-address";
import { onSite, withoutCollection } from "./shared/links";
import type { NextTest } from "./shared/next/state";
import { isFullPage, type PagePlace } from "./shared/place";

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
    address.accessToken && `&accessToken=${keepValue(address.accessToken)}`,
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

/** This page's address, without a return address that can't be followed. */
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

/** Where the page leads back to; null when nobody may follow that, or the page around this one does it. */
export function wayBack(address: DetailsAddress, place: PagePlace, topic = ""): string | null {
  const target = returnAddress(address.ep);
  if (assessment_configs.isApp()) return target ?? pages.home();
  if (!isFullPage(address, place)) return target === returnAddress(place.host) ? null : target;
  if (address.ep) return target && onSite(address, target, topic);
  return `${pages.practice()}browse/practice/${address.branchInfo}`;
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

/** Whoever signs in on the site comes back to this page. */
export const signInAddress = (): string =>
  assessment_configs.isApp() ? pages.signIn() : `/auth/signin?returnTo=${encodeURIComponent(location.href)}`;
