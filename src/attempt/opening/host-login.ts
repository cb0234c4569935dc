declare global {
  interface Window {
    /** Of the practice widget's host: false when it opened its own sign-in instead. */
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
