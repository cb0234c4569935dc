/** Runs `act` once the page's markup is there: at once, unless the page asks for our modules in its head. */
export function onceParsed(act: () => void): void {
  if (document.readyState === "loading") document.addEventListener("DOMContentLoaded", act, { once: true });
  else act();
}
