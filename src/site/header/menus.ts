import { openLayer } from "../../platform/windows/layers";
import { isShown } from "../../platform/windows/shown";
import { find, listen } from "./elements";

/** Lets controls open the lists that their `data-dropdown` names: an open one has the class `open`. */
export function startDropdowns(): void {
  for (const control of document.querySelectorAll<HTMLElement>("[data-dropdown]")) {
    control.setAttribute("aria-expanded", "false");
    control.addEventListener("click", toggleDropdown);
  }
}

function toggleDropdown(this: HTMLElement, event: MouseEvent): void {
  event.preventDefault();
  // The second of two quick taps doesn't take the first back.
  if (event.detail > 1) return;
  const list = document.getElementById(this.dataset.dropdown!);
  if (!list) return;
  const isOpen = list.classList.toggle("open");
  list.style.left = "";
  this.setAttribute("aria-expanded", String(isOpen));
  if (!isOpen) return;
  openLayer({
    isOpen: () => list.classList.contains("open"),
    goBack: () => {
      const hadFocus = list.contains(document.activeElement);
      this.click();
      if (hadFocus) this.focus();
    },
  });
}

/** Moves the user menu below the picture. A moment later, since the same click first opens it. */
function placeUserMenu(this: HTMLElement): void {
  const picture = find(".js_profile_image") ?? this;
  const room = innerWidth - picture.getBoundingClientRect().left;
  setTimeout(() => {
    const menu = find("#userdropmenu");
    if (!menu) return;
    // Near the window's edge, it opens to the other side.
    menu.classList.toggle("left-auto", room < 125);
    menu.style.right = room < 125 ? `calc(100% - ${room}px)` : "";
    this.classList.toggle("dropdown_open", menu.classList.contains("open"));
  });
}

function closeUserMenu({ target }: Event): void {
  const menu = find("#userdropmenu");
  if (!menu || !(target instanceof Element)) return;
  const isInside = target.closest("[data-dropdown=userdropmenu], #userdropmenu, #top_nav_usermenu");
  if (menu.classList.contains("open") && !isInside)
    (menu.previousElementSibling as HTMLElement | null)?.click();
  else if (menu.parentElement?.querySelector(":scope > #top_nav_usermenu"))
    find("#top_nav_usermenu")!.classList.remove("dropdown_open");
}

/** Closes the open list. The click goes no further, since it would open it again. */
function closeStandards(this: HTMLElement, event: Event): void {
  const list = find("#standardsDropdown");
  if (!list?.classList.contains("open")) return;
  list.classList.remove("open");
  list.style.left = "-99999px";
  this.setAttribute("aria-expanded", "false");
  event.stopPropagation();
  event.stopImmediatePropagation();
}

function openSearch(): void {
  find("#searchContainer")?.classList.remove("hide-important");
  [...document.querySelectorAll<HTMLElement>(".search-input")].find(isShown)?.focus();
  find(".top-bar")?.classList.remove("expanded");
}

const closeSearch = () => find("#searchContainer")?.classList.add("hide-important");

export function followMenus(): void {
  listen("#search", "click", openSearch);
  listen("#searchClose", "click", closeSearch);
  // In the capture phase, before the handlers that open the list.
  for (const link of document.querySelectorAll<HTMLElement>(".standards-link"))
    link.addEventListener("click", closeStandards, true);
  listen("#top_nav_usermenu", "click", placeUserMenu);
  document.addEventListener("click", closeUserMenu);
}
