import "../frame/frames";

/** The address of the page that frames this one, to return to; "" when no page of ours does. */
export function hostAddress(): string {
  try {
    return window.parent.assessmentFrameListener?.getParentURL?.() || "";
  } catch {
    return "";
  }
}

/** What the browser shows as its address, whatever frames this page; "" on a page of another site. */
export function topAddress(): string {
  try {
    return window.top!.location.href;
  } catch {
    return "";
  }
}
