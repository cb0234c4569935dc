import { getCollectionData, isInPracticeWidgetView } from "../../runtime/address/addresses";
import { collection, returnParameter } from "../../runtime/address/carried";
import { keepValue } from "../../runtime/address/page-address";
import type { MemoryBoostOffer } from "../interface";

// Where a memory boost leads to that has a page of its own.

export const detailsAddress = (offer: MemoryBoostOffer): string =>
  `${offer.detailPerma}&mode=tunnel&referrer=practice_details&isPageView=true${context(offer)}`;

export const practiceAddress = (offer: MemoryBoostOffer): string =>
  `${offer.basePerma}&referrer=practice_details${context(offer)}`;

function context({ ep = "" }: MemoryBoostOffer): string {
  const here = getCollectionData();
  const handles = collection.map((name) => here[name] && `&${name}=${keepValue(here[name])}`).join("");
  const widget = isInPracticeWidgetView() ? "&fromPracticeWidget=true" : "";
  return widget + handles + returnParameter({ ep });
}
