import "../frame/frames";

/** The address of the page that frames this one, to return to; "" when no page of ours does. */
export function hostAddress(): string {
  try {
    return window.parent.assessmentFrameListener?.getParentURL?.() || "";
  } catch {
    return "";
  }
}
