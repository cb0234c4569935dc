import { html, nothing } from "../../platform/markup";
import type { PlayerState } from "../state";
import "./cheer.css";

/** The picture of each variant. */
const pictures = ["icon-star", "icon-flame", "icon-check"];

/** The cheer for a key question. It flies over the page, and leaves everything below it to be pressed. */
export function keyQuestionCheer({ question }: PlayerState) {
  const { cheer } = question;
  if (!cheer) return nothing;
  return html`<div
    class="key-question show-${cheer.variant} ${cheer.move} ${cheer.isShown ? "show" : ""}"
    role="status"
  >
    <span class="key-picture"><span class="icon ${pictures[cheer.variant - 1]}"></span></span>
    <span>That is exactly <b>right!</b></span>
  </div>`;
}
