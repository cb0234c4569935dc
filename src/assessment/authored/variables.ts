import { decodeEscapes } from "../../platform/address";
import { encodeHTML } from "../../runtime/markup-text";

/**
 * Writes something else for each variable that a plain text refers to as "$name$". Names that aren't known stay, and
 * so does every other "$": "You buy $x$ pens at $5 each."
 */
export function replaceInText(
  text: string,
  names: readonly string[],
  write: (name: string) => string,
): string {
  const known = names.filter((name) => /^[a-z][a-z0-9]*$/i.test(name));
  if (known.length === 0) return text;
  return text.replace(new RegExp(`\\$(${known.join("|")})\\$`, "g"), (_, name: string) => write(name));
}

/** A formula's beginning, its TeX, the rest of its tag, and what stands in it between two "@$". */
const FORMULA = /(<span\b[^>]*?\bdata-tex=")([^"]*)("[^>]*>)([^<]*)/;

/** The same in the HTML of authors, also inside its formulas. Both functions give plain text. */
export function replaceVariables(
  html: string,
  names: readonly string[],
  write: (name: string) => string,
  writeInFormula = write,
): string {
  const inHtml = (text: string, write: (name: string) => string) =>
    replaceInText(text, names, (name) => String(encodeHTML(write(name))).replaceAll('"', "&quot;"));
  const inTex = (encoded: string) => {
    const tex = decodeEscapes(encoded);
    const written = replaceInText(tex, names, writeInFormula);
    // Where nothing was replaced, the author's own encoding stays, which may differ from ours.
    return written === tex ? encoded : encodeURIComponent(written);
  };
  // Split at the formulas, so that a "$" in a formula and one in the text around it aren't read as a pair.
  return html
    .split(FORMULA)
    .map((part, index) => {
      if (index % 5 === 0) return inHtml(part, write);
      if (index % 5 === 2) return inTex(part);
      return index % 5 === 4
        ? part.replace(/^@\$(.*)@\$$/s, (_, tex: string) => `@$${inHtml(tex, writeInFormula)}@$`)
        : part;
    })
    .join("");
}
