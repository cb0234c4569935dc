import { html } from "hono/html";
import type { Member } from "../samples/members.ts";

/** What all pages have that run our modules: the site's header and footer, and what our scripts know of the visitor. */
export const siteFrame = (member: Member | undefined) => ({
  ours: [
    "/assessment/ui/public/lib/orvexjs/orvexjs.js",
    "/media/common/js/utils/globals.js",
    "/media/main.js",
  ],
  styles: ["/site/components.css"],
  data: { "member-id": String(member?.id ?? ""), role: member?.role ?? "" },
  before: header(member),
  after: footer,
});

/** The site's footer. Our script finds its parts by their ids and classes. */
const footer = html`<div id="sharePlaneWrapper" class="share-plane-container hide"></div>
  <footer class="site-footer">
    <p class="row">
      <a class="footer-share-email-link" href="#">Tell a friend</a>
      <a data-reveal-id="myModal" href="/film">What we do</a>
      <a id="back_to_top_page" href="#">Back to the top</a>
    </p>
    <p>© <span class="copy-right-year"></span> Zembra</p>
    <div id="myModal" class="reveal-modal large" aria-label="What we do">
      <button type="button" class="close-reveal-modal" aria-label="Close">×</button>
      <div class="flex-video"></div>
    </div>
  </footer>`;

/** The header of the site's pages. Our script knows its parts by their ids and classes. */
const header = (member: Member | undefined) => html`<header class="site-header">
  <div id="browserDetect" class="hide"><span id="browserVersion"></span> <a href="#">Close</a></div>
  <div class="top-bar">
    <button type="button" id="side-reveal-icon" aria-label="Menu" aria-expanded="false"><i class="menu-lines"></i></button>
    <a class="site-name" href="/components/">Zembra</a>
    <nav aria-label="Site">
      <ul id="top-bar-left-section">
        <li><a class="js-feature-link" href="/assessment/ui/browse/practice/#practice">Practice</a></li>
        <li><a class="js-feature-link" href="/my/groups/#groups">My class</a></li>
        <li>
          <a class="standards-link" href="#" data-dropdown="standardsDropdown">Standards</a>
          <ul id="standardsDropdown" class="dropdown">
            <li><a href="/algebra/Slope-of-a-Line">Algebra</a></li>
            <li><a href="/algebra/Linear-Equations">Linear equations</a></li>
          </ul>
        </li>
        ${member ? html`<li class="small-only"><button type="button" id="notification_sidebar">Notifications</button></li>` : ""}
      </ul>
    </nav>
    <div class="mid-header-banner"></div>
    <button type="button" id="search">Search</button>
    ${
      member
        ? html`<div class="user-menu">
            <button type="button" id="top_nav_usermenu" data-dropdown="userdropmenu">
              <img class="js_profile_image" src="/media/common/images/${member.login}.png" alt="" width="32" height="32" />
              ${member.firstName}
            </button>
            <ul id="userdropmenu" class="dropdown">
              <li><a href="/my/dashboard/">Dashboard</a></li>
              <li><a href="/account/settings/">My account</a></li>
              <li><a href="/account/signout">Sign out</a></li>
            </ul>
          </div>`
        : html`<a class="button js-sign-in" href="/auth/signin" data-return="">Sign In</a>`
    }
  </div>
  <div id="searchContainer" class="hide-important">
    <input class="search-input js-search-large" aria-label="Search" placeholder="Search" />
    <span class="js-loading-icon hide" role="status">Searching</span>
    <button type="button" class="js-search-content">Find</button>
    <button type="button" id="searchClose">Close</button>
  </div>
</header>
<p id="maintenanceWrapper">A sample page with all that the web site gets from us.</p>`;
