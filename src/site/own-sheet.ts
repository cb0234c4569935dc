/** The address of our style sheet, until that has loaded. Before, nothing of ours may show. */
let awaited = "";
const waiting: (() => void)[] = [];

/**
 * Brings the sheet that lies beside the running script, unless the page has it: whoever asks for a module by its name
 * knows nothing of sheets.
 */
export function bringOwnSheet(): void {
  const { currentScript } = document;
  if (!(currentScript instanceof HTMLScriptElement) || !currentScript.src) return;
  awaited = currentScript.src.replace(/\.js(?=$|\?)/, ".css");
  linkSheet(awaited, begin);
}

/** Links a sheet, unless the page has it, and calls back when it is there, or can't be had. */
export function linkSheet(address: string, ended: (isThere: boolean) => void, id = ""): void {
  const { href } = new URL(address, location.href);
  const known = [...document.querySelectorAll<HTMLLinkElement>("link[rel=stylesheet]")];
  const link = known.find((one) => one.href === href || (id && one.id === id)) ?? newLink(href, id);
  if (link.sheet) {
    ended(true);
    return;
  }
  link.addEventListener("load", () => ended(true), { once: true });
  link.addEventListener("error", () => {
    // Removed, so that a later call can try again.
    link.remove();
    ended(false);
  });
}

function newLink(href: string, id: string): HTMLLinkElement {
  const link = document.createElement("link");
  Object.assign(link, { rel: "stylesheet", href, id });
  document.head.append(link);
  return link;
}

/** Runs `act` once our style sheet is there, at once if it is. One that was lost with the network is asked for again. */
export function onceStyled(act: () => void): void {
  if (!awaited) {
    act();
    return;
  }
  waiting.push(act);
  linkSheet(awaited, begin);
}

/** Keeps an element out of sight until our style sheet is there. */
export function hideUntilStyled(element: HTMLElement): void {
  element.hidden = true;
  onceStyled(() => {
    element.hidden = false;
  });
}

function begin(isThere: boolean): void {
  if (isThere) awaited = "";
  for (const act of waiting.splice(0)) act();
}
