/** The answer that a tap chooses. None where the tap follows a link in its text, or starts a film there. */
export function tappedRow({ target }: Event): Element | null {
  if (!(target instanceof Element) || target.closest("a[href], audio, video")) return null;
  return target.closest(".response-row");
}
