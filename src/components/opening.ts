// Imports nothing that takes its time: it stands in the page before any other script has come.
import { readRoute } from "../runtime/address/page-address";

/** What the player shows before anything of its practice is there. */
export interface Opening {
  title: string;
  /** Encoded id of the concept. */
  subject: string;
}

const entryName = "opening";

/** Tells the page behind an address what it is about to show, so that it can say so at once. */
export function announce(address: string, opening: Opening): void {
  try {
    sessionStorage.setItem(entryName, JSON.stringify({ route: readRoute(address), ...opening }));
  } catch {
    // Without storage, the next page begins without a title.
  }
}

/** Null on a page that nobody announced. */
export function announced(): Opening | null {
  try {
    const { route, ...opening } = JSON.parse(sessionStorage.getItem(entryName)!);
    return decodeURI(location.href).includes(route) ? opening : null;
  } catch {
    return null;
  }
}

/** From the page before to the first question, all of it keeps its place. */
export function openingPage(opening: Opening | null): Element {
  const template = document.createElement("template");
  template.innerHTML = `<div class="opening" role="status">
    <div class="head">
      <span class="icon icon-back"></span>
      <span class="title"><i class="subject-picture"></i><b dir="auto"></b></span>
    </div>
    <i class="course"></i>
    <div class="pale-question" aria-hidden="true"><i></i><i></i><ul>${"<li></li>".repeat(4)}</ul></div>
    <span class="unseen">fetching practice</span>
  </div>`;
  const page = template.content.firstElementChild as HTMLElement;
  if (opening?.subject) page.dataset.subject = opening.subject;
  page.querySelector("b")!.textContent = opening?.title ?? "";
  return page;
}
