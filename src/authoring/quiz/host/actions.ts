import type { AuthoredTest } from "../../../assessment/authored";
import { topAddress } from "../../../platform/windows";
import { readConceptHandle } from "../../../runtime/address/concept-handle";
import { returnAddress } from "../../../runtime/address/return-address";
import type { Quiz } from "../quiz";
import { state } from "../store";
import { getEditorURL, renamedAddress } from "./editor-address";
import { hostHref, setAddress, setBackLink, withoutWrittenQuestion } from "./page";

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
  setBackLink(withoutWrittenQuestion(hostHref()));
}

/** Takes a removed set's concept out of the address, or the set would come back with the page. */
export function forgetRemovedSet(): void {
  const { removedEID } = state();
  const parameter = `questionEID=${removedEID}`;
  if (removedEID) setAddress(hostHref().replace(`${parameter}&`, "").replace(parameter, ""));
}
