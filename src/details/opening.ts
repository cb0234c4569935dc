// Imports nothing large: this is part of the first script on the page.
import type { Opening } from "../components/opening";

/** The card that the details open with: title and subject, and placeholders for the rest. */
export function openingCard(opening: Opening | null): Element {
  const template = document.createElement("template");
  template.innerHTML = `<article class="awaited-details" role="status">
    <header><span class="subject-picture"></span><h1 dir="auto"></h1></header>
    <div class="about" aria-hidden="true"><i></i><i></i><i></i><i></i><i></i></div>
    <span class="unseen">loading practice details</span>
  </article>`;
  const card = template.content.firstElementChild as HTMLElement;
  if (opening?.subject) card.dataset.subject = opening.subject;
  card.querySelector("h1")!.textContent = opening?.title ?? "";
  return card;
}

/** The whole page, until its scripts are there. */
export function openingDetails(opening: Opening | null): Element {
  const template = document.createElement("template");
  template.innerHTML = `<div>
    <div class="app-header"><span class="icon-button"><span class="icon icon-back"></span></span><i></i><i></i></div>
    <div class="page details"></div>
  </div>`;
  template.content.querySelector(".details")!.append(openingCard(opening));
  return template.content.firstElementChild!;
}
