import type { Plugin } from "vite";

// Our scripts are guests on the pages of others, and leave those as they are.

/** What is ours on a host page, by its outermost classes. */
const ours = [
  "collection-browser",
  "modality_quick_assign_notification",
  "practice-badge",
  "concept-coversheet",
  "coversheet-dialog",
  "adaptive-walkthrough",
  "choice-dialog",
  "restart-modal",
  "window-page-disable",
  "reveal-modal-bg",
  "scroll-to-top-widget",
  "zembra-ui",
  "share-plane-div",
];
/** A host page has variables of its own, so that ours hold only inside what is ours there. */
export const ownVariables: Plugin = {
  name: "own-variables",
  enforce: "post",
  generateBundle(_, bundle) {
    for (const file of Object.values(bundle)) {
      if (file.type !== "asset" || !file.fileName.endsWith(".css")) continue;
      const roots = ours.map((name) => `.${name}`).join(",");
      file.source = String(file.source).replaceAll(":root{", `:where(${roots}){`);
    }
  },
};

const motion = /@keyframes[^{]+\{(?:[^{}]*\{[^{}]*\})*[^{}]*\}/g;

/** The base styles of our pages hold, on those of others, inside elements of the class `zembra-ui` alone. */
export const ownStyles: Plugin = {
  name: "own-styles",
  enforce: "pre",
  transform(code, id) {
    if (!/\/www\/styles\/(?!tokens)[\w-]+\.css$/.test(id)) return null;
    // A motion can't stand inside a rule.
    return `.zembra-ui {${code.replace(motion, "")}}\n${(code.match(motion) ?? []).join("\n")}`;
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
