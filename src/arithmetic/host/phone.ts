const phones =
  /android|bb\d|meego|mobile|tablet|phone|ip(?:hone|od|ad)|kindle|silk|playbook|blackberry|blazer|opera m(?:ob|in)i|palm|symbian|series[46]0|webos|hiptop|windows ce|iemobile|fennec|maemo|netfront|avantgo/i;

/** Whether the widget shows its own keyboard, as on phones and tablets. */
export function isPhone({ userAgent, vendor, maxTouchPoints } = navigator): boolean {
  const text = userAgent || vendor;
  if (/MSIE|Trident\//.test(text)) return false;
  // A tablet that passes itself off as a desktop computer.
  return phones.test(text) || (/Macintosh/.test(text) && maxTouchPoints > 1);
}
