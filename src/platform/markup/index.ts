import { guard } from "lit-html/directives/guard.js";
import { ref } from "lit-html/directives/ref.js";
import { unsafeHTML } from "lit-html/directives/unsafe-html.js";
import { cleanHtml } from "./cleaner";

export { html, nothing, render as draw, svg } from "lit-html";
export { classMap } from "lit-html/directives/class-map.js";
export { keyed } from "lit-html/directives/keyed.js";
export { live } from "lit-html/directives/live.js";
export { cleanHtml, ref };

/** For the class of an element: away unless it is shown. */
export const hideUnless = (isShown: unknown): string => (isShown ? "" : "hide");

/** Puts HTML of authors into a template, cleaned. It is read once, however often the template is drawn. */
export function authored(text: string): unknown {
  return guard([text], () => unsafeHTML(cleanHtml(text)));
}

/**
 * For the items of a long list: an item's view isn't made anew as long as all that it is made of stays the same.
 *
 *   items.map((item) => unchanged([item, isOpen], () => row(item, isOpen)))
 */
export const unchanged = (things: unknown[], view: () => unknown) => guard(things, view);

/**
 * For an element that another part of the app fills by itself. That happens when the element stands there, and anew
 * when one of the things that are named here changes.
 *
 *   html`<div ${filledBy((place) => showStandards(place, concept), concept)}></div>`
 */
export const filledBy = (fill: (place: HTMLElement) => void, ...things: unknown[]) =>
  guard(things, () => ref((element) => element && fill(element as HTMLElement)));

const elsewhere = document.implementation.createHTMLDocument("");

/** A detached element holding the parsed text: no picture in it loads and no script runs. */
export function inert(text: string): HTMLElement {
  const element = elsewhere.createElement("div");
  element.innerHTML = text;
  return element;
}
