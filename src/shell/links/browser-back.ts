import { goBackInLayer } from "../../platform/layers";

/**
 * A browser's own Back then leads where the phone's does: one step back on the page, as long as that has one, and only
 * then out of it. Returns what the page calls after each change.
 */
export function followBrowserBack(hasStep: () => boolean, goBack: () => void): () => void {
  // The browser finds the same page behind this entry of its history, and tells us that it went there.
  const keepStep = () => {
    if (hasStep() && !isStep()) history.pushState({ ...history.state, isStep: true }, "");
  };
  window.addEventListener("popstate", () => {
    // Forward, or to another place on the page.
    if (isStep()) return;
    if (!hasStep()) history.back();
    else if (!goBackInLayer()) goBack();
    keepStep();
  });
  return keepStep;
}

const isStep = (): boolean => history.state?.isStep === true;
