import type { TestScore } from "../../assessment/records";
import { carried, collection, launch, returnParameter } from "../../runtime/address/carried";
import { challengeHome } from "../../runtime/address/challenge-home";
import type { DetailsAddress } from "../../runtime/address/details-address";
import { keepValue, writeAddress } from "../../runtime/address/page-address";
import { pages } from "../../runtime/address/pages";
import { practiceLink } from "../../runtime/address/practice-links";
import { returnAddress } from "../../runtime/address/return-address";
import { hostAddress } from "../../runtime/index-page/host-address";
import { onSite } from "../shared/links";
import { embedsTries, offersNext, type ReportState } from "./state";

// The player and other sites read these addresses: the order of the parameters stays, and so do their values, as
// they were given.

interface Again {
  /** Begins with the questions that were used up. */
  restarts?: boolean;
  /** Reviews the concept instead. */
  isBoost?: boolean;
}

/** The player, with a new attempt at the report's own test. */
export function againAddress(state: ReportState, { restarts = false, isBoost = false }: Again = {}): string {
  const { address, testScore, isAdaptive } = state;
  const { branchEID, branchInfo, isInPracticeWidget } = address;
  const testId = testScore.testID ?? address.testId;
  return [
    playerOf(address, testId, isAdaptive),
    `&testId=${testId}&eid=${branchEID}&branch=${branchInfo}`,
    `&type=${isAdaptive ? "practice" : (typeOf(testScore) ?? address.testType)}`,
    isBoost && `&spractice=true&seid=${testScore.encodedIDs?.[0] ?? ""}`,
    restarts && "&restartPractice=true",
    carried(
      { ...address, isEmbed: embedsTries(address), showNextPractice: offersNext(state) },
      "embed",
      "isSC",
      "referrer",
      "nextPractice",
    ),
    carried(address, ...launch, "context"),
    carried(address, "assignmentId", ...collection),
    isInPracticeWidget ? "&fromPracticeWidget=true" : returnParameter({ ep: onwardReturn(state) }),
  ]
    .filter(Boolean)
    .join("");
}

const typeOf = ({ test }: TestScore) => test?.testType?.name;

/** By its id alone, the player takes a practice for a quiz. */
function playerOf({ testViewhashParam }: DetailsAddress, testId: string, isAdaptive: boolean): string {
  const route = testViewhashParam || practiceLink("view", { testId });
  return isAdaptive && !route.includes("test/view/practice")
    ? route.replace("?test/view", "?test/view/practice")
    : route;
}

/**
 * Where what follows leads back to: not to this report, which would open again in its place. A page that embeds the
 * report has its own ways back, and so has the app.
 */
export function onwardReturn(state: ReportState): string {
  const { ep, isEmbed } = state.address;
  return ep || hostAddress() || (isEmbed || assessment_configs.isApp() ? "" : (wayBack(state) ?? ""));
}

/** Where the report leads back to; null when nobody may follow that, or the page around it does it. */
export function wayBack({ address, place, isNarrow, topic }: ReportState): string | null {
  if (assessment_configs.isApp()) return homeAddress(address);
  const challenge = address.isSC && challengeHome();
  if (challenge) return challenge;
  if (address.ep) {
    const target = returnAddress(address.ep + collectionSuffix(address));
    return target && withLaunch(address, onSite(address, target, topic));
  }
  if (place.isFramed) return null;
  return isNarrow ? pages.home() : `${pages.practice()}browse/practice/${address.branchInfo}`;
}

/** The practice's details would only lead to the report again. */
function homeAddress({ ep, assignmentId }: DetailsAddress): string {
  const parameters = ep && assignmentId ? { assignmentId, referrer: "myAssignmentPage" } : {};
  return writeAddress(pages.home(), { parameters });
}

const collectionSuffix = (address: DetailsAddress) =>
  address.isCollectionUrl && address.collectionHandle && !address.ep.includes("collectionHandle=")
    ? carried(address, ...collection)
    : "";

/** Adds the parameter by which a learning platform finds its learner. */
function withLaunch({ context, extra }: DetailsAddress, target: string): string {
  if (!context.startsWith("lti") || !extra || target.includes("extra=")) return target;
  return `${target}${target.includes("?") ? "&" : "?"}extra=${keepValue(extra)}`;
}
