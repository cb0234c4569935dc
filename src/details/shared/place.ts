import type { Member } from "../../assessment/member";
import { isTeacherOnSite } from "../../assessment/member/roles";
import { reachable } from "../../platform/windows";
import type { CollectionData } from "../../runtime/address/addresses";
import type { DetailsAddress } from "../../runtime/address/details-address";
import { hostAddress } from "../../runtime/index-page/host-address";
import { isLaunched } from "../../runtime/launch";

type Site = Window & typeof globalThis;

/** What the details and the report both know of their page. */
export interface Page {
  /** What its address says, with the collection that the page around it knows. */
  address: DetailsAddress;
  place: PagePlace;
  /** Who looks at it; null for a guest, undefined while nobody knows. */
  member?: Member | null;
}

/** Where the page stands among others. */
export interface PagePlace {
  isFramed: boolean;
  /** A teacher looks at the page that frames it. */
  isTeachers: boolean;
  /** The address of the page that frames this one, if that is ours or the site's; "" otherwise. */
  host: string;
}

export function readPlace(): PagePlace {
  const isFramed = window !== window.top;
  return { isFramed, isTeachers: isFramed && isTeacherAround(), host: hostAddress() };
}

function isTeacherAround(): boolean {
  try {
    return isTeacherOnSite(window.top as Site);
  } catch {
    // A page of another site doesn't let itself be read.
    return isTeacherOnSite({});
  }
}

/**
 * The outermost window that can be read: it knows where this page was opened. Null when those around are of other
 * sites.
 */
export const hostWindow = () => reachable(window.top) ?? reachable(window.parent);

/** The collection in which the test was opened. The page around this one knows it better than the address. */
export function collectionHere(address: CollectionData): CollectionData {
  const { handle, creatorID, descendantCollection } = hostWindow()?.js_collection_data?.collection ?? {};
  return {
    collectionHandle: handle || address.collectionHandle,
    collectionCreatorID: `${creatorID || address.collectionCreatorID}`,
    conceptCollectionHandle: descendantCollection?.handle || address.conceptCollectionHandle,
  };
}

/** The page is more than a part of another one: it has a heading, and shows what else there is to learn from. */
export function isFullPage(address: DetailsAddress, { isFramed }: PagePlace): boolean {
  if (isLaunched(address)) return true;
  return address.isPageView && (!isFramed || address.isEmbed);
}

/** Whether this is a full page in a browser, not in the phone app. */
export const isOnSite = ({ address, place }: Page): boolean =>
  isFullPage(address, place) && !assessment_configs.isApp();
