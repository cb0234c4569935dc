import { seasonOf } from "../../assessment/member/season";
import { draw, html, ref } from "../../platform/markup";
import type { Header, Told } from "./state";
import { content } from "./view";
import "./menu.css";

let place: Element | undefined;
let own: Header = {};
let told: Told = {};

/**
 * The header of an app page: back, title, and the side menu behind its icon.
 *
 *   appHeader({ title: "Lines", back: leave, member, assignments: knownAssignments() })
 */
export function appHeader(header: Header) {
  const show = (element?: Element) => {
    if (!element) return;
    if (element !== place) told = {};
    place = element;
    own = header;
    drawHeader();
  };
  return html`<header
    id=${header.isHome ? "practice-app-header" : "davidiveDarHeader"}
    class="app-header"
    ${ref(show)}
  ></header>`;
}

/** Changes the header from outside. It holds, before what the page itself says, until the page draws another header. */
export function tellHeader(news: Told): void {
  told = news;
  drawHeader();
}

function drawHeader(): void {
  if (!place) return;
  const challenge = own.member ? seasonOf(own.member) : undefined;
  draw(content({ challenge, ...own, ...told }, Boolean(own.back)), place as HTMLElement);
}
