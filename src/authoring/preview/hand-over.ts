import { unescapeURI } from "../../runtime/address/addresses";
import { pages } from "../../runtime/address/pages";

/** The id of the question that an address asks to preview; null where it names none. */
export function questionIn(address: string): string | null {
  // Leaves out `ep`, the address of the page around this one, which the index page adds.
  const [, given = ""] = /[?#\\](.*?)(&ep=.*)?$/s.exec(unescapeURI(address)) ?? [];
  const [id = ""] = withPlainParameters(given).split("?", 1);
  return id === "" || id.includes("/") || id.startsWith("qIID=") ? null : id;
}

/** Some pages write their parameters behind signs of their own: "123#multipleAttempts:false". */
export const withPlainParameters = (text: string): string =>
  text.includes("#") ? text.replace("#", "?").replaceAll("#", "&").replaceAll(":", "=") : text;

/** Where the player shows one question as learners see it. */
export const previewAddress = (id: string): string =>
  `${pages.practice()}?test/view/question/${id}?type=previewQuestion`;
