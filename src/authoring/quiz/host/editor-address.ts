import type { AuthoredTest } from "../../../assessment/authored";
import { unescapeURI } from "../../../runtime/address/addresses";
import { givenReturnAddress, keepValue } from "../../../runtime/address/page-address";
import { coverSheetIn } from "../place";
import type { Quiz } from "../quiz";

interface Around {
  referrer: string;
  /** The host's own address. */
  host: string;
  /** The collection of the set whose questions were looked at last. */
  collectionHandle: string;
}

/** Where the web site opens a stored quiz for its author. */
export function getEditorURL(
  { testType, handle = "", owner, encodedIDs }: AuthoredTest,
  { referrer, host, collectionHandle }: Around,
): string {
  const realm = owner?.login ? encodeURIComponent(`user:${owner.login}`) : "";
  const test = [testType?.name || "quiz", encodedIDs?.[0], keepValue(handle), realm].join("/");
  const back = wayBack(referrer, host);
  // Comes before the way back, which takes up the rest of the address.
  const isNamed = !collectionHandle || /[?&]collectionHandle=/.test(back);
  const collection = isNamed ? "" : `&collectionHandle=${collectionHandle}`;
  return `/editor/test/${test}?referrer=${referrer}${collection}${back}`;
}

function wayBack(referrer: string, host: string): string {
  if (referrer === "coversheet" || host.includes("coversheetUrl"))
    return `&coversheetUrl=${coverSheetIn(host)}`;
  const ep = givenReturnAddress(host);
  return referrer === "assignment" && ep.includes("group-assignments") ? `&ep=${ep}` : "";
}

/** The address with the quiz's new handle. The old one may be a folder's name as well, so it counts behind the type. */
export function renamedAddress(
  address: string,
  { testTypeName, testHandle }: Pick<Quiz, "testTypeName" | "testHandle">,
  handle: string,
): string {
  const parts = address.split(/([/?&=])/);
  const type = parts.indexOf(testTypeName);
  const place = parts.findIndex((part, place) => place > type && unescapeURI(part) === testHandle);
  return parts.map((part, at) => (at === place ? encodeURIComponent(handle) : part)).join("");
}
