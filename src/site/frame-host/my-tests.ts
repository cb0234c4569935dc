// Where the list of a member's tests leads to, on the site and beyond it.
import { decodeEscapes } from "../../platform/address";

export interface ListedTest {
  /** Followed by a slash and the owner's space, if there is one. */
  handle?: string;
  encodedId?: string;
  type?: string;
}

/** Null where the request names no page. */
export function testPage({
  handle,
  encodedId,
  type,
  mode = "",
}: ListedTest & { mode?: string }): string | null {
  if (handle && encodedId && type) {
    const folder = mode.toLowerCase() === "edit" ? "/editor/test/" : "/";
    return `${folder}${type.toLowerCase()}/${encodedId}/${handle}`;
  }
  return mode === "create" ? "/create/exercise/test/" : null;
}

export interface SharedTest extends ListedTest {
  shareVia?: string;
  concepthandle?: string;
  branchhandle?: string;
}

const resourceTypes: Record<string, string> = {
  practice: "asmtpractice",
  "interactive practice": "asmtpracticeint",
  quiz: "asmtquiz",
};

/** Addresses of the networks, as a deployment names them. */
export type ShareHosts = Record<"twitter" | "facebook", string>;

/** Opens a message with a link to the test; null where the test or the way isn't known. */
export function shareAddress(test: SharedTest, root: string, hosts: ShareHosts): string | null {
  const { handle, encodedId, type = "", shareVia = "", concepthandle, branchhandle } = test;
  const resourceType = resourceTypes[type.toLowerCase()];
  if (!handle || !encodedId || !concepthandle || !branchhandle || !resourceType) return null;
  const [name = "", realm] = handle.split("/");
  // The list gives the owner's space encoded.
  const owner = realm && decodeEscapes(realm);
  const places = [root, branchhandle.toLowerCase(), concepthandle, resourceType, owner, name];
  const page = twiceEscaped(`${places.filter((place) => place !== undefined).join("/")}/`);
  const title = escape(name.replaceAll("-", " "));
  if (shareVia === "mail") return `mailto:?&subject=${title}&body=${title} : ${page}`;
  if (shareVia === "twitter" && hosts.twitter) return `${hosts.twitter}?status=Reading%20${page}`;
  if (shareVia === "facebook" && hosts.facebook) return `${hosts.facebook}/sharer.php?u=${page}`;
  return null;
}

const twiceEscaped = (address: string) => escape(encodeURI(address));

/** The address with the practice's own quiz in its place: "quiz/Area-Exercise" for "practice/Area-Practice". */
export function quizAddress(address: string, perma: string): string {
  const handle = perma.slice(perma.indexOf("/") + 1);
  const quiz = `quiz/${[...handle.split("-").slice(0, -1), "Exercise"].join("-")}`;
  return address.replace(perma, () => quiz);
}
