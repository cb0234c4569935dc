/*
 * Describes the whole header as markup made from one state, so that a change is shown by drawing
 * it again with the new state. `header.ts` calls it with the page's own values overlaid by those
 * told from outside. The icons and the count beside them open the menu, while taps inside the menu
 * reach a single listener, which passes them on to `chooseEntry` together with the state of that
 * drawing.
 */
import { html, nothing } from "../../platform/markup";
import { pictureAddress } from "../../platform/markup/service-actions";
import { settings } from "../../platform/settings";
import { pages } from "../../runtime/address/pages";
import { hostFrame } from "../host-frame";
import { chooseEntry } from "./entries";
import { bindWelcomeMenu } from "./side-menu";
import type { Header, Told } from "./state";

/** Parts bound as properties may also be written to by scripts outside this source. */
export function content(header: Header & Told, hasBack: boolean) {
  // `hasBack` stands apart from `back`: it tells whether the page itself has a back control, while
  // `back` may be a handler told from outside. Such a handler changes what the button does, but
  // doesn't make it appear.
  const { title = "", back, member, assignments, isHome } = header;
  // The web site has a menu of its own.
  const hasMenu = member && assessment_configs.isApp() && !hostFrame();
  // A missing count and a count of 0 differ: without a number neither the entry nor the count is
  // drawn, while 0 draws both and hides the number.
  return html`<button
      type="button"
      id="backButton"
      class="icon-button js-back-button ${hasBack ? "" : "hidden"}"
      aria-label="Back"
      @click=${() => back?.()}
    >
      <span class="icon icon-back"></span>
    </button>
    <div id="headerText" dir="auto"><span class=${isHome ? "header-title" : "test-title"}>${title}</span></div>
    <div id="right-menu">
      ${
        hasMenu
          ? html`<div class="right-menu-cont">${["for-android", "for-ios"].map(opener)} ${sideMenu(header)}</div>
              ${assignments === undefined ? nothing : assignmentCount(assignments, bindWelcomeMenu)}`
          : nothing
      }
    </div>`;
}

const opener = (platform: string) =>
  html`<button
    type="button"
    class="icon-button welcome-menu ${platform}"
    aria-label="Menu"
    aria-haspopup="dialog"
    @click=${bindWelcomeMenu}
  >
    <span class="icon icon-menu"></span>
  </button>`;

/** `hide` isn't bound to the state, since `side-menu.ts` takes it away when the menu opens. */
function sideMenu(header: Header & Told) {
  const { firstName, lastName, imageURL } = header.member ?? {};
  // An unknown season counts as running, so the entry reads Dashboard. Once it is over, those
  // enrolled see Report and the others have the entry hidden.
  const { isOver = false, isEnrolled = false } = header.challenge ?? {};
  // The name parts are filtered before joining, so "Ada" without a last name gets no trailing
  // space. The profile's `data-href` is empty, which makes a tap on it do nothing.
  return html`<div
    id="userInfoMenu"
    class="usermenu hide"
    role="dialog"
    aria-modal="true"
    aria-label="Menu"
    tabindex="-1"
    @click=${(event: Event) => chooseEntry(event, header)}
  >
    <div class="userdropdownitems-app profile">
      <a class="a-link" data-href="">
        <img class="image-user" width="34" height="34" alt="" .src=${memberPicture(imageURL)} />
        <span class="user-name" dir="auto" .textContent=${[firstName, lastName].filter(Boolean).join(" ")}></span>
      </a>
    </div>
    <button type="button" class="userdropdownitems-app concepts-link">
      <span class="icon icon-subjects"></span>Subjects
    </button>
    ${
      header.assignments === undefined
        ? nothing
        : html`<button type="button" class="userdropdownitems-app assignment-menu-link">
            <span class="icon icon-assignment"></span>My Assignments ${assignmentCount(header.assignments)}
          </button>`
    }
    <button type="button" class="userdropdownitems-app sc-link-current ${isOver && !isEnrolled ? "hide" : ""}">
      <span class="icon icon-flame"></span>
      <span class="sc-title">${isOver ? "Korvella Report" : "Korvella Dashboard"}</span>
    </button>
    <button type="button" class="userdropdownitems-app">
      <a class="settings-link" data-href=${pages.settings()}><span class="icon icon-settings"></span>Settings</a>
    </button>
    <button type="button" class="userdropdownitems-app">
      <a class="a-link" data-href=${settings().HELP_URL}><span class="icon icon-help"></span>Help</a>
    </button>
    <button type="button" class="userdropdownitems-app sign-out">
      <span class="icon icon-sign-out"></span>Sign Out <span class="loader"></span>
    </button>
    <div id="app_version" .textContent=${`v${assessment_configs.VERSION}`}></div>
  </div>`;
}

/** Beside the menu's icon, the number opens the menu too. */
function assignmentCount(count: number, open?: () => void) {
  // With `open` this is the count beside the icon, which gets the id and the listener. The one in
  // the menu has neither: a tap on it rises to the menu's listener and counts as a tap on My
  // Assignments.
  return html`<span class="asmt-count-cont ${count > 0 ? "" : "hide"}" @click=${open}>
    <span id=${open ? "asmtCount" : nothing} class="asmt-count" .textContent=${String(count)}></span
    ><span class="unseen"> to do</span>
  </span>`;
}

function memberPicture(given?: string): string {
  // An address that starts with a scheme, such as "https:" or "data:", is kept as it is. One like
  // "/img/a.png" gets `API_SERVER_URL` in front, and an empty one is passed on without it.
  const address = pictureAddress(given && (/^\w+:/.test(given) ? given : API_SERVER_URL + given));
  // An empty result gives way to the default picture.
  return address || pages.memberPicture();
}
