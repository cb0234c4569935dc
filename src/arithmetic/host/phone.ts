const phones =
  /android|bb\d|meego|mobile|tablet|phone|ip(?:hone|od|ad)|kindle|silk|playbook|blackberry|blazer|opera m(?:ob|in)i|palm|symbian|series[46]0|webos|hiptop|windows ce|iemobile|fennec|maemo|netfront|avantgo/i;

/** Phones and tablets by their own account, which their learner can turn in the hand. */
export function isHandheld({ userAgent, vendor, maxTouchPoints } = navigator): boolean {
  const text = userAgent || vendor;
  if (/MSIE|Trident\//.test(text)) return false;
  // A tablet that passes itself off as a desktop computer.
  return phones.test(text) || (/Macintosh/.test(text) && maxTouchPoints > 1);
}

/** Browsers don't tell of a keyboard, which seldom comes without a mouse or its like. */
const hasMouseHere = () => matchMedia("(any-hover: hover)").matches;

/** Whether the widget shows its own keyboard: also on a computer that can only be touched. */
export const isPhone = (device = navigator, hasMouse = hasMouseHere()): boolean =>
  isHandheld(device) || (device.maxTouchPoints > 0 && !hasMouse);
