declare global {
  interface Window {
    /** Set by the host of the practice widget. Returns false when it has opened its own sign-in instead. */
    loginCheck?(): boolean;
  }
}

/** Whether the practice widget's host lets a guest go on. */
export function hostAllowsLogin(): boolean {
  try {
    return window.top?.loginCheck?.() === true;
  } catch {
    return false;
  }
}
