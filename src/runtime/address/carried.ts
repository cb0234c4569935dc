/**
 * A page that was opened for a practice passes on what its own address says, in the order that others rely on:
 *
 *   here.testViewhashParam + carried(here, "context", "referrer", ...collection) + returnParameter(here)
 */

import { keepValue } from "./page-address";
import type { PracticeAddress } from "./practice-address";
import { NO_WAY_BACK, returnAddress } from "./return-address";

const flag = (isOn: boolean) => (isOn ? "true" : "");

/** What an address says, under the names that it has there. */
const parametersOf = (here: PracticeAddress) => ({
  embed: flag(here.isEmbed),
  isPageView: flag(here.isPageView),
  isSC: flag(here.isSC),
  nextPractice: here.showNextPractice ? "" : "false",
  context: here.context,
  appID: here.appID,
  launch_key: here.launchKey,
  ltiContextID: here.ltiContextID,
  lmsGroupID: here.lmsGroupID,
  lmsConceptID: here.lmsConceptID,
  assignmentId: here.assignmentId,
  referrer: here.referrer,
  collectionHandle: here.collectionHandle,
  collectionCreatorID: here.collectionCreatorID,
  conceptCollectionHandle: here.conceptCollectionHandle,
  iscollectionurl: flag(here.isCollectionUrl),
});

/** What one page of a practice can pass on to the next. */
export type Carried = keyof ReturnType<typeof parametersOf>;

export { collection, launch } from "./page-parameters";

/** The parameters that have something to say, in the order of the names. */
export function carried(here: PracticeAddress, ...names: Carried[]): string {
  const parameters = parametersOf(here);
  return names.map((name) => parameters[name] && `&${name}=${keepValue(parameters[name])}`).join("");
}

/** Always last, for its reader takes all that follows. A path means the same on each of our pages, and stays one. */
export function returnParameter({ ep }: { ep: string }): string {
  if (ep === NO_WAY_BACK) return `&ep=${ep}`;
  const target = returnAddress(ep);
  if (!target) return "";
  const isPath = target === `${location.protocol}//${location.host}${ep}`;
  return `&ep=${encodeURIComponent(isPath ? ep : target)}`;
}
