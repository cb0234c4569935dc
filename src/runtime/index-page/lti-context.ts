declare global {
  /** Who launched the page, when a learning management system did. */
  var lmsContext: string | undefined;
}

/** A page of a learning management system looks as its style sheets ask for there. */
export function markLtiContext(): void {
  try {
    if (sessionStorage.getItem("app-context") === "lti-app" && window.name !== "lms-context-override") {
      document.documentElement.setAttribute("data-app-context", "lti_app");
      globalThis.lmsContext = "lti-app";
    }
  } catch (error) {
    // In the frame of another site the browser may refuse the storage.
    console.log(`Error setting lms app context: ${error}`);
  }
}
