let page: Element | null | undefined;
let question: Node | undefined;

/** What stands in the page since before the player's code was there; null where nothing does. */
export function openingPage(): Element | null {
  page ??= document.querySelector(".opening");
  return page;
}

/** The pale question in it, for the question's own place. */
export function paleQuestion(): Node | undefined {
  question ??= openingPage()?.querySelector(".pale-question")?.cloneNode(true);
  return question;
}
