let page: Element | null | undefined;
let question: Node | undefined;

/** What the page has shown since before the player's code was there, if anything. */
export function openingPage(): Element | null {
  page ??= document.querySelector(".opening");
  return page;
}

/** A copy of the pale question in it, to stand where the question will be. */
export function paleQuestion(): Node | undefined {
  question ??= openingPage()?.querySelector(".pale-question")?.cloneNode(true);
  return question;
}
