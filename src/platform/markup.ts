import DOMPurify from "dompurify";
import { unsafeHTML } from "lit-html/directives/unsafe-html.js";
import { parseAddress } from "./address";

export { html, nothing, render as draw, svg } from "lit-html";
export { classMap } from "lit-html/directives/class-map.js";

/** What authors may say about how their text looks; nothing here can lift an element over the page. */
const AUTHORED_STYLE =
  /^(color|background-color|font-(family|size|style|weight)|text-(align|decoration(-line)?|transform)|vertical-align|white-space(-collapse)?|width|height|max-width|float|clear|border-.*|list-style-type|(margin|padding)-.*)$/;
const SPACING = /^(margin|padding)-|^border-.*(width|spacing)/;
const SMALL_SPACE = /^(auto|thin|medium|thick|0|\d{1,2}(\.\d+)?(px|pt)|\d(\.\d+)?r?em|\s)+$/;

/** Classes that do lift an element over the page. */
const COVERS = [
  "reveal-modal",
  "reveal-modal-bg",
  "reveal-bg",
  "window-page-disable",
  "restart-modal",
  "no-network",
  "usermenu",
  "app-header",
];

const cleaner = DOMPurify();

cleaner.addHook("afterSanitizeAttributes", (element) => {
  if (!(element instanceof Element)) return;
  if (element.hasAttribute("style")) tameStyle(element as HTMLElement);
  if (element.hasAttribute("class")) element.classList.remove(...COVERS);
  dropBorrowedNames(element);
  if (element.nodeName === "IFRAME") keepSecureFrame(element);
});

/**
 * Browsers offer an element under its id as a global variable, and the page finds its own parts by their ids.
 * Those are words; authors' ids, which questions refer to, are numbered.
 */
function dropBorrowedNames(element: Element): void {
  if (/^[a-z_$-]+$/i.test(element.id)) element.removeAttribute("id");
  if (element.matches("img, iframe")) element.removeAttribute("name");
}

function tameStyle(element: HTMLElement): void {
  const kept = [...element.style]
    .map((name) => [name, element.style.getPropertyValue(name)] as const)
    .filter(([name, value]) => AUTHORED_STYLE.test(name) && !/url\(/i.test(value))
    .filter(([name, value]) => !SPACING.test(name) || SMALL_SPACE.test(value))
    .map(([name, value]) => `${name}: ${value}`);
  if (kept.length > 0) element.setAttribute("style", kept.join("; "));
  else element.removeAttribute("style");
}

/** An address without a scheme ("//host/...") means https, also where the page itself has another scheme. */
function keepSecureFrame(frame: Element): void {
  const given = (frame.getAttribute("src") ?? "").trim();
  const base = given.startsWith("//") ? "https://localhost" : document.baseURI;
  // Without an address the page would frame itself.
  const address = given ? parseAddress(given, base) : null;
  const onThisMachine = address?.protocol === "http:" && address.hostname === "127.0.0.1";
  if (address?.protocol === "https:" || onThisMachine) frame.setAttribute("src", address!.href);
  else frame.remove();
}

/** HTML text of authors, members or the service with everything taken out that could act on the page. */
export function cleanHtml(text: string): string {
  return cleaner.sanitize(text, {
    USE_PROFILES: { html: true },
    ADD_TAGS: ["iframe"],
    ADD_ATTR: ["allowfullscreen", "contenteditable", "frameborder", "scrolling", "target"],
    // Fields of a question stay; a form around them could send what is typed there to any address.
    FORBID_TAGS: ["dialog", "form", "style"],
    FORBID_ATTR: ["command", "commandfor", "popover", "popovertarget"],
  });
}

/** Puts HTML of authors into a template, cleaned. */
export function authored(text: string): ReturnType<typeof unsafeHTML> {
  return unsafeHTML(cleanHtml(text));
}

/** A detached element holding the parsed text: no picture in it loads and no script runs. */
export function inert(text: string): HTMLElement {
  const element = document.implementation.createHTMLDocument("").createElement("div");
  element.innerHTML = text;
  return element;
}
