const phones =
  /android|bb\d|meego|mobile|tablet|phone|ip(?:hone|od|ad)|kindle|silk|playbook|blackberry|blazer|opera m(?:ob|in)i|palm|symbian|series[46]0|webos|hiptop|windows ce|iemobile|fennec|maemo|netfront|avantgo/i;

/** A keyboard seldom comes without a mouse or its like, and browsers tell only of these. */
const hasMouseHere = () => matchMedia("(any-hover: hover)").matches;

/** Whether the widget shows its own keyboard, as on phones and tablets. */
export function isPhone(
  { userAgent, vendor, maxTouchPoints } = navigator,
  hasMouse = hasMouseHere(),
): boolean {
  const text = userAgent || vendor;
  if (/MSIE|Trident\//.test(text)) return false;
  // Tablets may pass themselves off as desktop computers, and some computers can be parted from their keyboard.
  const isTablet = maxTouchPoints > 0 && !hasMouse;
  return phones.test(text) || isTablet || (/Macintosh/.test(text) && maxTouchPoints > 1);
}
