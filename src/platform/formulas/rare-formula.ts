import { MathJaxNewcmFont } from "@mathjax/mathjax-newcm-font/js/svg.js";
import { browserAdaptor } from "@mathjax/src/js/adaptors/browserAdaptor.js";
import { RegisterHTMLHandler } from "@mathjax/src/js/handlers/html.js";
import { TeX } from "@mathjax/src/js/input/tex.js";
import "@mathjax/src/js/input/tex/ams/AmsConfiguration.js";
import "@mathjax/src/js/input/tex/base/BaseConfiguration.js";
import "@mathjax/src/js/input/tex/boldsymbol/BoldsymbolConfiguration.js";
import "@mathjax/src/js/input/tex/cancel/CancelConfiguration.js";
import "@mathjax/src/js/input/tex/color/ColorConfiguration.js";
import "@mathjax/src/js/input/tex/enclose/EncloseConfiguration.js";
import "@mathjax/src/js/input/tex/mhchem/MhchemConfiguration.js";
import "@mathjax/src/js/input/tex/newcommand/NewcommandConfiguration.js";
import "@mathjax/src/js/input/tex/textmacros/TextMacrosConfiguration.js";
import "@mathjax/src/js/input/tex/unicode/UnicodeConfiguration.js";
import { mathjax } from "@mathjax/src/js/mathjax.js";
import { SVG } from "@mathjax/src/js/output/svg.js";
import { loadLate } from "../late-code";

// Signs beyond the common ones lie in files of their own, loaded when a formula holds one.
const signs: Record<string, () => Promise<unknown>> = {
  "accents.js": () => import("@mathjax/mathjax-newcm-font/js/svg/dynamic/accents.js"),
  "accents-b-i.js": () => import("@mathjax/mathjax-newcm-font/js/svg/dynamic/accents-b-i.js"),
  "arrows.js": () => import("@mathjax/mathjax-newcm-font/js/svg/dynamic/arrows.js"),
  "calligraphic.js": () => import("@mathjax/mathjax-newcm-font/js/svg/dynamic/calligraphic.js"),
  "double-struck.js": () => import("@mathjax/mathjax-newcm-font/js/svg/dynamic/double-struck.js"),
  "fraktur.js": () => import("@mathjax/mathjax-newcm-font/js/svg/dynamic/fraktur.js"),
  "latin.js": () => import("@mathjax/mathjax-newcm-font/js/svg/dynamic/latin.js"),
  "marrows.js": () => import("@mathjax/mathjax-newcm-font/js/svg/dynamic/marrows.js"),
  "math.js": () => import("@mathjax/mathjax-newcm-font/js/svg/dynamic/math.js"),
  "monospace.js": () => import("@mathjax/mathjax-newcm-font/js/svg/dynamic/monospace.js"),
  "mshapes.js": () => import("@mathjax/mathjax-newcm-font/js/svg/dynamic/mshapes.js"),
  "sans-serif.js": () => import("@mathjax/mathjax-newcm-font/js/svg/dynamic/sans-serif.js"),
  "script.js": () => import("@mathjax/mathjax-newcm-font/js/svg/dynamic/script.js"),
  "shapes.js": () => import("@mathjax/mathjax-newcm-font/js/svg/dynamic/shapes.js"),
  "symbols.js": () => import("@mathjax/mathjax-newcm-font/js/svg/dynamic/symbols.js"),
  "symbols-b-i.js": () => import("@mathjax/mathjax-newcm-font/js/svg/dynamic/symbols-b-i.js"),
  "variants.js": () => import("@mathjax/mathjax-newcm-font/js/svg/dynamic/variants.js"),
};

mathjax.asyncLoad = (name: string) => {
  const file = name.split("/").at(-1) ?? "";
  const load = signs[file];
  return load ? loadLate(load) : Promise.reject(new Error(`No drawings of the signs in ${file}`));
};

RegisterHTMLHandler(browserAdaptor());

const output = new SVG({ fontData: MathJaxNewcmFont, fontCache: "none" });
const typesetter = mathjax.document(document, {
  InputJax: new TeX({
    packages: [
      "base",
      "ams",
      "boldsymbol",
      "cancel",
      "color",
      "enclose",
      "mhchem",
      "newcommand",
      "textmacros",
      "unicode",
    ],
    formatError: (_: unknown, error: Error) => {
      throw error;
    },
  }),
  OutputJax: output,
});

/** Draws what the quick typesetter refuses; raises when this one can't read it either. */
export async function renderRareFormula(tex: string, display: boolean): Promise<HTMLElement> {
  const formula: HTMLElement = await typesetter.convertPromise(tex, { display });
  const sheet = output.styleSheet(typesetter) as HTMLElement;
  if (!sheet.isConnected) document.head.append(sheet);
  // TeX can name the target of a link, and authors are not to be trusted with script.
  for (const link of formula.querySelectorAll("a")) link.replaceWith(...link.childNodes);
  for (const named of formula.querySelectorAll("[id]")) named.removeAttribute("id");
  formula.setAttribute("role", "img");
  formula.setAttribute("aria-label", tex);
  return formula;
}
