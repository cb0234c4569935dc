import type { AuthoredTest } from "../../../assessment/authored";
import { topAddress } from "../../../platform/windows";
import { readConceptHandle } from "../../../runtime/address/concept-handle";
import { returnAddress } from "../../../runtime/address/return-address";
import { withoutConcept, withoutList, withWritten } from "../place";
import type { Quiz } from "../quiz";
import { state, update } from "../store";
import { getEditorURL, renamedAddress } from "./editor-address";
import { backLink, hostHref, setAddress, setBackLink } from "./page";

/** Brings the address of the browser and the host's way back in step with a quiz that was just stored. */
export function followStored(test: AuthoredTest, before: Quiz): void {
  if (!before.testId) {
    setAddress(addressOf(test));
    followBackLink();
  } else if (test.handle && test.handle !== before.testHandle) {
    const { pathname, search } = new URL(topAddress() || location.href);
    setAddress(renamedAddress(pathname + search, before, test.handle), { [before.testHandle]: test.handle });
    setBackLink(topAddress());
  }
}

function addressOf(test: AuthoredTest): string {
  const { place, sets, list } = state();
  const { referrer, ep } = place;
  const edited = sets.find(({ encodedID }) => encodedID === list.encodedID);
  const { collection } = readConceptHandle(edited?.handle ?? "");
  const address = getEditorURL(test, { referrer, host: hostHref(), collectionHandle: collection });
  const needsCoverSheet = referrer.includes("practice_details") && !topAddress().includes("coversheet");
  return needsCoverSheet ? `${address}&coversheetUrl=${returnAddress(ep) ? ep : ""}` : address;
}

/** Lets the host's link to the quiz open it without the question that was just written. */
export function followBackLink(): void {
  setBackLink(withWritten(hostHref()));
}

/**
 * Leaves only those concepts in the address that still wait for their set. The other sets would come back with the page,
 * though they were removed here or on another device.
 */
export function forgetWritten(): void {
  const { place, quiz } = state();
  const stored = quiz.lastSavedItemsInput.map(({ encodedID }) => encodedID);
  const questionEID = stored.reduce(withoutConcept, place.questionEID);
  update({ place: { ...place, questionEID } });
  const host = hostHref();
  const address = withWritten(host, questionEID);
  if (address !== host) setAddress(address);
  // The host's link may lead here, too, with all that the page was opened with.
  const link = backLink();
  if (link) setBackLink(withoutList(withWritten(link)));
}
