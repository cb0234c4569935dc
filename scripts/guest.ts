import postcss, { type AtRule, type Root, type Rule } from "postcss";
import type { Plugin } from "vite";

// Our scripts are guests on the pages of others, and leave those as they are.

/** What is ours on a host page, by its outermost classes. They set no size of text in `rem`, which is measured there. */
const ours = [
  "zembra-ui",
  "adaptive-walkthrough",
  "annotation-tool-wrapper",
  "arithmetic",
  "breadcrumbs",
  "choice-dialog",
  "collection-browser",
  "concept-coversheet",
  "coversheet-dialog",
  "film-dialog",
  "modality_quick_assign_notification",
  "paginator-wrapper",
  "practice-badge",
  "scroll-to-top-widget",
  "share-plane-container",
  "share-plane-div",
];

/** On host pages, lets the rules of our sheets hold inside what is ours alone, with their own names and sizes. */
export const ownRules: Plugin = {
  name: "own-rules",
  enforce: "post",
  generateBundle(_, bundle) {
    const files = Object.values(bundle);
    const text = files.map((file) => (file.type === "asset" ? file.source : file.code)).join("\n");
    const roots = ours.filter((name) => text.includes(name)).map((name) => `.${name}`);
    for (const file of files) {
      if (file.type !== "asset" || !file.fileName.endsWith(".css")) continue;
      const sheet = postcss.parse(String(file.source));
      keepInside(sheet, roots);
      nameMotions(sheet);
      measureText(sheet, roots);
      file.source = sheet.toString();
    }
  },
};

function keepInside(sheet: Root, roots: string[]): void {
  const inside = `:where(${roots},:is(${roots}) *)`;
  // Hosts have rules for every button and field. Where ours ends these, all of ours are stronger alike.
  const isDressed = /\ball:\s*revert/.test(String(sheet));
  sheet.walkRules((rule) => {
    if (isInMotion(rule)) return;
    rule.selectors = rule.selectors.map((selector) => {
      if (selector === ":root") return `:where(${roots})`;
      // These dialogs can be restyled by their callers, so their rules stay weaker.
      const weight = isDressed && !selector.startsWith(".modal-uikit") ? ":not(._._)" : "";
      // A rule for the page itself, while something of ours is open on it.
      const page = /^(:root|body[\w.-]*):has\((.+)\)$/.exec(selector);
      if (page) return `${page[1]}:has(${page[2]}${inside})`;
      // The arithmetic widget puts this class on its page, which is meant to be styled by it.
      if (selector.startsWith(".arithmetic-question")) return selector;
      return selector.replace(/(?=::|:(?:before|after)\b)|$/, inside + weight);
    });
  });
}

const isInMotion = ({ parent }: Rule) =>
  parent?.type === "atrule" && /keyframes$/.test((parent as AtRule).name);

/** Renames our animations, since a host page may have others of the same names. */
function nameMotions(sheet: Root): void {
  const names = new Set<string>();
  sheet.walkAtRules(/keyframes$/, (motion) => {
    names.add(motion.params);
    motion.params = `zembra-${motion.params}`;
  });
  sheet.walkDecls(/^animation(-name)?$/, (declaration) => {
    declaration.value = declaration.value.replace(/[\w-]+/g, (word) =>
      names.has(word) ? `zembra-${word}` : word,
    );
  });
}

/**
 * A host may set the size from which `rem` counts; ours counts from the one that the reader has set in their browser.
 * Older browsers, which can't hand down a length, take that of most readers.
 */
function measureText(sheet: Root, roots: string[]): void {
  sheet.walkDecls((declaration) => {
    declaration.value = declaration.value.replace(
      /(?<![\w.-])(-?[\d.]+)rem\b/g,
      "calc($1*var(--zembra-rem,16px))",
    );
  });
  sheet.prepend(
    `@property --zembra-rem{syntax:"<length>";inherits:true;initial-value:16px}
:is(${roots}){font-size:medium}
@supports (transition-behavior:allow-discrete){:where(${roots}){--zembra-rem:1em}}`,
  );
}

const motion = /@keyframes[^{]+\{(?:[^{}]*\{[^{}]*\})*[^{}]*\}/g;

/** The base styles of our pages hold, on those of others, inside elements of the class `zembra-ui` alone. */
export const ownStyles: Plugin = {
  name: "own-styles",
  enforce: "pre",
  transform(code, id) {
    if (!/\/www\/styles\/(?!tokens)[\w-]+\.css$/.test(id)) return null;
    // `@keyframes` can't stand inside a rule.
    return `:where(.zembra-ui) {${code.replace(motion, "")}}\n${(code.match(motion) ?? []).join("\n")}`;
  },
};

/** The template library counts its versions on the window, which is the host page's. */
export const withoutVersions: Plugin = {
  name: "without-versions",
  transform: (code, id) =>
    id.includes("/lit-html/")
      ? code.replace(/\(\w+\.litHtmlVersions\s*\?\?=\s*\[\]\)\.push\([^)]*\)/, "0")
      : null,
};
