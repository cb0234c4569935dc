/*
 * Opens and closes the side menu and shows or hides the title bar. Whether the menu is open is
 * held in a class on the body, which arrange sets. Opening takes effect at once, but closing only
 * marks the menu as leaving and lets a timer do the rest, so until then it still counts as open.
 * The icon, clicks beside the menu, a wider window and events from other scripts all lead to the
 * same pair of steps.
 */
import { openLayer } from "../../platform/windows/layers";
import { isShown } from "../../platform/windows/shown";
import { find, listen, listenOnWindow } from "./elements";

// The menu that slides in on small screens.

/** Milliseconds, in which it slides away. */
export const SLIDE = 500;

const section = () => find("#top-bar-left-section")?.parentElement ?? null;
export const isSideNavigationShown = (): boolean => document.body.classList.contains("side-bar-active");

function arrange(isShown: boolean): void {
  for (const name of ["side-bar-active", "nav-visible-body"]) document.body.classList.toggle(name, isShown);
  section()?.classList.toggle("nav-visible-section", isShown);
  for (const footer of document.querySelectorAll("footer"))
    footer.classList.toggle("hide-important", isShown);
  // An empty height removes the inline value and leaves the size to the style sheet again.
  setHeight(isShown ? `${innerHeight}px` : "");
  find("#side-reveal-icon")?.setAttribute("aria-expanded", String(isShown));
}

function setHeight(height: string): void {
  document.body.style.height = height;
  section()?.style.setProperty("height", height);
}

let leaving: ReturnType<typeof setTimeout> | undefined;

export function hideSideNavigation(): void {
  section()?.classList.add("nav-leaving");
  // A second call while the menu is leaving starts the wait anew, so there is one pending end at a
  // time.
  clearTimeout(leaving);
  leaving = setTimeout(() => {
    arrange(false);
    section()?.classList.remove("nav-leaving");
    for (const group of document.querySelectorAll(".side-bar-expanded")) group.classList.remove("expanded");
  }, SLIDE);
}

function toggle(): void {
  if (isSideNavigationShown()) hideSideNavigation();
  else {
    arrange(true);
    openLayer({ isOpen: isSideNavigationShown, goBack: hideSideNavigation });
  }
}

/** The second of two quick taps doesn't take the first back. */
function onIcon({ detail }: MouseEvent): void {
  // A click made by a script has a detail of 0 and passes, which follow relies on.
  if (detail < 2) toggle();
}

function closeFromBeside({ target }: Event): void {
  // The icon counts as inside because it has its own handler. Otherwise the second of two quick
  // taps, which that handler ignores, would close the menu here.
  const isInside = section()?.contains(target as Node) || (target as Element).closest("#side-reveal-icon");
  if (isSideNavigationShown() && !isInside) hideSideNavigation();
}

function follow(): void {
  if (innerWidth > 767) {
    // Closes by way of the icon, since toggle hides a menu that is shown.
    if (isSideNavigationShown()) find("#side-reveal-icon")?.click();
    section()?.style.removeProperty("height");
  } else if (isShown(find("#zenbox_overlay"))) find("#zenbox_close")?.click();
}

function turn(): void {
  // The height was fixed in pixels on opening, so it must be measured again once the screen has
  // turned.
  if (isSideNavigationShown()) setHeight(`${innerHeight}px`);
}

/** For pages that need the place of the title bar. */
function setTitleBar(isShown: boolean): void {
  find("body > header")?.classList.toggle("hide-title-bar", !isShown);
  find("#maintenanceWrapper")?.classList.toggle("hide", !isShown);
}
const showTitleBar = () => setTitleBar(true);
const hideTitleBar = () => setTitleBar(false);

/**
 * Bubbles, so that listeners on the document or the window hear it too.
 */
const goBack = () => void document.body.dispatchEvent(new Event("navigateBack", { bubbles: true }));

export function followSideNavigation(): void {
  listen("#side-reveal-icon", "click", onIcon);
  listen(".back-icon", "click", goBack);
  // In the capture phase, so a handler further down that stops the click can't keep the menu open.
  document.addEventListener("click", closeFromBeside, true);
  listenOnWindow("toggle.small.navigation", toggle);
  listenOnWindow("hide.small.navigation", hideTitleBar);
  listenOnWindow("show.small.navigation", showTitleBar);
  window.addEventListener("resize", follow);
  window.addEventListener("orientationchange", turn);
}
