// What lies over the page: dialogs, menus, notices. The phone's back button and the Escape key both mean
// the topmost one; only without one do they mean the page.

import { phone } from "../phone";
import { isAboveOurs } from "./host-page";

export interface Layer {
  /** Asked when the key is pressed, so that whoever hides or removes the layer needn't report it. */
  isOpen(): boolean;
  /** Closes the layer; does nothing where it waits for an answer. */
  goBack(): void;
}

const LAYERS = Symbol.for("zembra.layers");
const shared = globalThis as { [LAYERS]?: Layer[] };
shared[LAYERS] ??= [];
/**
 * In the order in which they were opened. A page has one list: on those of the web site, each of our scripts brings a
 * copy of this file, and a key must not close what lies below the dialog of another.
 */
const layers = shared[LAYERS];

/**
 * Call it each time that a layer opens; there is nothing to call when it closes:
 *
 *   openLayer({ isOpen: () => menu.matches(".open"), goBack: closeMenu });
 */
export function openLayer(layer: Layer): void {
  forgetClosed();
  layers.push(layer);
  document.addEventListener("keydown", onKey); // once, however often it is added
}

/**
 * Hears the phone's back button when it means the page, which has one such listener. Returns an operation
 * that stops the listening.
 */
export function onBackButton(listener: () => void): () => void {
  return phone.on("backbutton", () => {
    if (!goBackInLayer()) listener();
  });
}

/** Goes back in the topmost layer. False when nothing lies over the page. */
export function goBackInLayer(): boolean {
  forgetClosed();
  const top = layers.at(-1);
  top?.goBack();
  return top !== undefined;
}

function forgetClosed(): void {
  layers.splice(0, layers.length, ...layers.filter((layer) => layer.isOpen()));
}

function onKey(event: KeyboardEvent): void {
  if (event.key !== "Escape" || event.defaultPrevented) return;
  if (event.target instanceof Element && isAboveOurs(event.target)) return;
  // Taken also where the layer stays: on a phone's stand-in this key means "back", and would go on to the page.
  if (goBackInLayer()) event.preventDefault();
}
