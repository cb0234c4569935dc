import { askForTestAhead, type TestInfoSettings } from "../../attempt/opening/test-info";
import { getHashParam } from "../../runtime/address/addresses";
import { type PlayerAddress, readPlayerAddress } from "../../runtime/address/player-address";
import { urlResolverForTestPerma } from "../../runtime/address/test-perma";
import { readLayout } from "../page/layout";

/** What the page asks of the test that its address names. */
export function testInfoSettings(address: PlayerAddress): TestInfoSettings {
  const isWidget = address.isPracticeWidget;
  return {
    testId: address.testId,
    testPerma: address.testPerma,
    includeItems: address.questionId || false,
    getNextItem: isWidget,
    pointsAndAwards: isWidget,
    collectionHandle: address.collectionHandle,
    conceptCollectionHandle: address.conceptCollectionHandle,
  };
}

export function isPlayerAddress(): boolean {
  const route = urlResolverForTestPerma(getHashParam());
  return route !== false && route.pageType === "view";
}

/** The player's first request leaves before its code is there. */
export function askAhead(): void {
  const address = readPlayerAddress(location.href);
  if (address.testType === "previewQuestion" || address.testType === "spacedPractice") return;
  const { mobileView, isWide } = readLayout();
  askForTestAhead(testInfoSettings(address), mobileView && !isWide);
}
