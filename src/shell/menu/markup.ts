/*
 * Draws the header and side menu of a page in their resting state: the back control, the menu and
 * the counts start out hidden, and the profile holds a placeholder. Other code fills and reveals
 * them, and finds its way by the ids and classes given here, so these can't be renamed here alone.
 * The kind of page decides the header's id, the title's class and whether assignments are
 * mentioned.
 */
import { html, nothing } from "../../platform/markup";
import { settings } from "../../platform/settings";
import "./menu.css";

/** The pages with a header, and how theirs differ. */
const pages = {
  home: { id: "practice-app-header", titleClass: "header-title", hasAssignments: true },
  details: { id: "davidiveDarHeader", titleClass: "test-title", hasAssignments: true },
  report: { id: "davidiveDarHeader", titleClass: "test-title", hasAssignments: false },
};

/**
 * The header of an app page: back, title, and the side menu behind its icon. `initHeader` brings it to life.
 * The back control shows once the page takes its class `hidden` away.
 */
export function appHeader(page: keyof typeof pages, title = ""): ReturnType<typeof html> {
  // On the report page `hasAssignments` is false, which drops both the entry in the menu and the
  // count beside the icon.
  const { id, titleClass, hasAssignments } = pages[page];
  // Both openers are in the page at once. On closing, `side-menu.ts` gives the focus to the first
  // `.welcome-menu` that is shown.
  return html`<header id=${id} class="app-header">
    <button type="button" id="backButton" class="icon-button js-back-button hidden" aria-label="Back">
      <span class="icon icon-back"></span>
    </button>
    <div id="headerText"><span class=${titleClass}>${title}</span></div>
    <div id="right-menu">
      <div class="right-menu-cont">
        ${["for-android", "for-ios"].map(
          (platform) => html`<button
            type="button"
            class="icon-button welcome-menu ${platform}"
            aria-label="Menu"
            aria-haspopup="dialog"
          >
            <span class="icon icon-menu"></span>
          </button>`,
        )}
        ${sideMenu(hasAssignments)}
      </div>
      ${hasAssignments ? assignmentCount("asmtCount") : nothing}
    </div>
  </header>`;
}

function sideMenu(hasAssignments: boolean) {
  // With `tabindex="-1"` a script can focus the menu itself when it opens, while Tab doesn't stop
  // at it. An entry is recognised by its own class, such as `sign-out`, or else by the link inside
  // it, whose `data-href` holds the address.
  return html`<div
    id="userInfoMenu"
    class="usermenu hide"
    role="dialog"
    aria-modal="true"
    aria-label="Menu"
    tabindex="-1"
  >
    <div class="userdropdownitems-app profile">
      <a class="a-link" data-href="">
        <img class="image-user" width="34" height="34" alt="" />
        <span class="user-name">username</span>
      </a>
    </div>
    <button type="button" class="userdropdownitems-app concepts-link">
      <span class="icon icon-subjects"></span>Subjects
    </button>
    ${
      hasAssignments
        ? html`<button type="button" class="userdropdownitems-app assignment-menu-link">
            <span class="icon icon-assignment"></span>My Assignments ${assignmentCount()}
          </button>`
        : nothing
    }
    <button type="button" class="userdropdownitems-app sc-link-current">
      <span class="icon icon-flame"></span><span class="sc-title">Korvella Dashboard</span>
    </button>
    <button type="button" class="userdropdownitems-app">
      <a class="settings-link" data-href="account.settings.html">
        <span class="icon icon-settings"></span>Settings
      </a>
    </button>
    <button type="button" class="userdropdownitems-app">
      <a class="a-link" data-href=${settings().HELP_URL}><span class="icon icon-help"></span>Help</a>
    </button>
    <button type="button" class="userdropdownitems-app sign-out">
      <span class="icon icon-sign-out"></span>Sign Out
    </button>
    <div id="app_version"></div>
  </div>`;
}

/** Hidden until the page has written a number above 0 into `asmt-count`. */
function assignmentCount(id?: string) {
  // The count beside the icon gets an id, by which it can be wired as an opener. The one inside
  // the menu goes without, so that the id stays unique.
  return html`<span class="asmt-count-cont hide">
    <span id=${id ?? nothing} class="asmt-count"></span><span class="unseen"> to do</span>
  </span>`;
}
