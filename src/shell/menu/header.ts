import { type MenuPage, openEntry } from "./entries";
import { bindWelcomeMenu, keepTabInMenu, provideOverlay, removeNetworkOverlay } from "./side-menu";
import type { Listen } from "./tap";

export interface Header extends MenuPage {
  picture: string;
  /** Without one the placeholder stays. */
  name?: string;
  isScEnrolled: boolean;
  /** Selector of what opens the menu. */
  openers: string;
  /** Marks the html element while the menu is open. */
  rootClass?: string;
  listen: Listen;
  signOut(): void;
}

/** Ends all that the last call has bound. */
let bound = new AbortController();

/** Fills and wires the header of the page, anew at each call. Returns the signal that ends its bindings. */
export function setUpHeader(header: Header): AbortSignal {
  bound.abort();
  bound = new AbortController();
  const { signal } = bound;
  const { listen } = header;

  showMember(header);
  showChallenge(header);

  const open = (event: Event) => {
    event.preventDefault(); // a press that follows the touch would take the focus back from the menu
    bindWelcomeMenu(header.rootClass);
  };
  for (const opener of document.querySelectorAll(header.openers)) listen(opener, open, signal);
  listen(provideOverlay(), removeNetworkOverlay, signal);
  document.addEventListener("keydown", keepTabInMenu, { signal });

  const menu = document.getElementById("userInfoMenu");
  if (menu) listen(menu, (event) => chooseEntry(event, header), signal);
  return signal;
}

function chooseEntry(event: Event, header: Header): void {
  const entry = (event.target as Element).closest(".userdropdownitems-app");
  if (!entry) return;
  if (entry.matches(".sign-out")) {
    event.preventDefault();
    header.signOut();
  } else {
    openEntry(entry, header);
  }
}

function showMember({ picture, name }: Header): void {
  for (const image of document.querySelectorAll<HTMLImageElement>(".image-user")) image.src = picture;
  if (name === undefined) return;
  for (const element of document.querySelectorAll(".user-name")) element.textContent = name;
}

function showChallenge({ isScOver, isScEnrolled }: Header): void {
  const entry = document.querySelector("#userInfoMenu .sc-link-current");
  if (!entry) return;
  entry.querySelector(".sc-title")!.textContent = isScOver ? "Korvella Report" : "Korvella Dashboard";
  entry.classList.toggle("hide", isScOver && !isScEnrolled);
}
