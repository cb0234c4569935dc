/** Nothing of ours shows on a page before its looks are there. */
let isThere = true;
const waiting: (() => void)[] = [];

/**
 * Brings the sheet that lies beside the running script, unless the page has it: who asks for a module by its name knows
 * nothing of sheets.
 */
export function bringOwnSheet(): void {
  const { currentScript } = document;
  if (!(currentScript instanceof HTMLScriptElement) || !currentScript.src) return;
  const address = currentScript.src.replace(/\.js(?=$|\?)/, ".css");
  const known = document.querySelectorAll<HTMLLinkElement>("link[rel=stylesheet]");
  if ([...known].some(({ href }) => href === address)) return;
  isThere = false;
  const link = document.createElement("link");
  link.rel = "stylesheet";
  link.href = address;
  for (const end of ["load", "error"]) link.addEventListener(end, begin);
  document.head.append(link);
}

/** At once where the sheet is there. */
export function onceStyled(act: () => void): void {
  if (isThere) act();
  else waiting.push(act);
}

function begin(): void {
  isThere = true;
  for (const act of waiting.splice(0)) act();
}
