import { decodeEscapes } from "../platform/address";
import { pages } from "../runtime/address/pages";
import { returnAddress } from "../runtime/address/return-address";
import { branchByHandle } from "./subjects";

/** Where a visitor is, as the page's address says it. */
export interface BrowsePlace {
  /** Of the subject or collection; "" on the first screen. */
  handle: string;
  /** Encoded id of the subject, or of a topic in it; "" where only the handle names it. */
  topic: string;
  /** The open topic of a collection, "" for all its topics. Undefined for a subject. */
  topicHandle?: string;
  /** Whose collection it is, for one that isn't published. */
  creatorID?: string;
  /** Where the page was opened from, as it was given. */
  backUrl: string;
  /** While it is set, the way back leads straight to `backUrl`. */
  referrer: string;
}

export const firstPlace: BrowsePlace = { handle: "", topic: "", backUrl: "", referrer: "" };

const names = [
  "topic",
  "topicHandle",
  "backUrl",
  "referrer",
  "collectionHandle",
  "collectionCreatorID",
  "searchVal",
  "searchPage",
  "searchIn",
  // A shared address ends with these, whatever stands before them.
  "utm_medium",
  "utm_source",
  "utm_campaign",
  "utm_content",
];

export function readPlace(address = location.href): BrowsePlace {
  const { pathname, search } = new URL(address);
  const given = parametersOf(search);
  const { topicHandle, referrer = "", collectionHandle, collectionCreatorID } = given;
  const around = { backUrl: fromRoot(given.backUrl ?? ""), referrer };
  if (collectionHandle && collectionCreatorID) {
    const handle = collectionHandle;
    return { ...around, handle, topic: "", topicHandle: topicHandle ?? "", creatorID: collectionCreatorID };
  }
  const [, folder = ""] = /\/practice\/([^/]+)/.exec(pathname) ?? [];
  const handle = folder === "index.html" ? "" : decodeEscapes(folder).toLowerCase().replaceAll(" ", "-");
  if (handle && topicHandle !== undefined) return { ...around, handle, topic: "", topicHandle };
  const topic = /^(MAT|SCI|ELA)\.\w/i.test(given.topic ?? "") ? given.topic!.toUpperCase() : "";
  return { ...around, handle, topic };
}

/** One that was given from the page on would lead elsewhere as soon as the page's own address changes. */
const fromRoot = (backUrl: string): string => returnAddress(backUrl)?.replace(location.origin, "") ?? backUrl;

/**
 * Some pages write the return address without encoding it. Then what follows belongs to it, except for parameters with
 * one of our names.
 */
function parametersOf(search: string): Record<string, string | undefined> {
  const found: Record<string, string | undefined> = Object.create(null);
  let last = "";
  for (const item of search.slice(1).split("&")) {
    const [name = ""] = item.split("=", 1);
    if (names.includes(name)) {
      found[name] ??= decodeEscapes(item.slice(name.length + 1));
      last = name;
    } else if (last === "backUrl") found.backUrl += `&${item}`;
  }
  return found;
}

export function writePlace({
  handle,
  topic,
  topicHandle,
  creatorID,
  backUrl,
  referrer,
}: BrowsePlace): string {
  const isCollection = topicHandle !== undefined;
  const items = [
    !isCollection && topic && `topic=${topic}`,
    isCollection && `topicHandle=${encode(topicHandle)}`,
    creatorID && `collectionHandle=${encode(handle)}&collectionCreatorID=${encode(creatorID)}`,
    handle && referrer && `referrer=${encode(referrer)}`,
    // The first screen keeps even an address that can't be followed, since it then hides its way back, also after a
    // reload.
    backUrl && (!handle || returnAddress(backUrl)) && `backUrl=${encode(backUrl)}`,
  ].filter(Boolean);
  const folder = handle && encodeURIComponent(handle.toLowerCase()) + (isCollection ? "" : "/");
  return `${pages.browse()}${folder}${items.length > 0 ? "?" : ""}${items.join("&")}`;
}

/** Encodes only what has a meaning in a query, so that addresses stay readable. */
const encode = (text: string) => text.replace(/[%&=#+]/g, encodeURIComponent);

/** "MAT.ALG", whichever way the address names the subject; "" for one that we don't know. */
export const subjectAt = ({ topic, handle }: BrowsePlace): string =>
  topic.split(".", 2).join(".") || branchByHandle(handle);
