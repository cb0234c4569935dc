/** The open pad leaves nothing of the page in sight: there is no room for both. */
export function padCoversPage(): boolean {
  const pad = document.getElementById("scratchpad-container");
  return pad !== null && pad.offsetWidth >= window.innerWidth && pad.offsetHeight >= window.innerHeight;
}
