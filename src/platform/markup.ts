import { unsafeHTML } from "lit-html/directives/unsafe-html.js";
import { cleanHtml } from "./cleaner";

export { html, nothing, render as draw, svg } from "lit-html";
export { classMap } from "lit-html/directives/class-map.js";
export { cleanHtml };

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
