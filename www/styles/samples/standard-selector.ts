/*
 * Attaches the standard selector to a plain text field. Publishing has to come before the first
 * drawing, since `begin` finds the selector on `globalThis`.
 */
import { publishStandardSelector } from "../../../src/authoring/pickers/standard-selector";
import { html, ref } from "../../../src/platform/markup";

export const title = "Picker of standards in a plain text field";

publishStandardSelector();
/**
 * May be called without an element, and then begins nothing.
 */
const begin = (field?: Element) =>
  field && globalThis.standardSelector?.views.init({ container: field as HTMLInputElement });

export const sample = () => html`<div class="card">
  <label for="plain-standards">Standards</label>
  <input id="plain-standards" autocomplete="off" placeholder="e.g. equations" ${ref(begin)} />
</div>`;
