import { ads } from "../../analytics/ads/controller";
import type { Test } from "../../assessment/records";
import type { DetailsAddress } from "../../runtime/address/details-address";
import { namePage } from "../../runtime/page-name";
import { titleOf } from "./facts";
import { isFullPage, type PagePlace } from "./place";

/** Gives the page the test's name if it isn't framed, and records a visit to the test if it is a full page. */
export function introduce(test: Test, address: DetailsAddress, place: PagePlace): void {
  if (!place.isFramed) namePage(titleOf(test));
  if (!isFullPage(address, place)) return;
  const type = `asmt${test.testType?.name ?? "practice"}`;
  const resource = { modality_type: type, artifactID: test.artifactID, context_eid: test.encodedIDs?.[0] };
  ads.logEvent(resource, "VDQ_MODALITY");
}
