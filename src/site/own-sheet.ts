/** Whether our style sheet has loaded. Until then, nothing of ours may show. */
let isThere = true;
const waiting: (() => void)[] = [];

/**
 * Brings the sheet that lies beside the running script, unless the page has it: whoever asks for a module by its name
 * knows nothing of sheets.
 */
export function bringOwnSheet(): void {
  const { currentScript } = document;
  if (!(currentScript instanceof HTMLScriptElement) || !currentScript.src) return;
  isThere = false;
  linkSheet(currentScript.src.replace(/\.js(?=$|\?)/, ".css"), begin);
}

/** Links a sheet, unless the page has it, and calls back when it is there, or can't be had. */
export function linkSheet(address: string, there: () => void, id = ""): void {
  const { href } = new URL(address, location.href);
  const known = [...document.querySelectorAll<HTMLLinkElement>("link[rel=stylesheet]")];
  const link = known.find((one) => one.href === href || (id && one.id === id)) ?? newLink(href, id);
  if (link.sheet) {
    there();
    return;
  }
  link.addEventListener("load", there, { once: true });
  link.addEventListener("error", () => {
    // Removed, so that a later call can try again.
    link.remove();
    there();
  });
}

function newLink(href: string, id: string): HTMLLinkElement {
  const link = document.createElement("link");
  Object.assign(link, { rel: "stylesheet", href, id });
  document.head.append(link);
  return link;
}

/** Runs `act` once our style sheet is there, at once if it is. */
export function onceStyled(act: () => void): void {
  if (isThere) act();
  else waiting.push(act);
}

/** Keeps an element out of sight until our style sheet is there. */
export function hideUntilStyled(element: HTMLElement): void {
  element.hidden = true;
  onceStyled(() => {
    element.hidden = false;
  });
}

function begin(): void {
  isThere = true;
  for (const act of waiting.splice(0)) act();
}
