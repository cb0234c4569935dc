import { goBackInLayer } from "../../platform/windows/layers";

/**
 * Makes the browser's Back do what the phone's does: one step back within the page while there is one, and only then
 * out of it. Returns a function that the page has to call after each change.
 */
export function followBrowserBack(hasStep: () => boolean, goBack: () => void): () => void {
  // Adds an entry to the browser's history that shows the same page, so that Back reports here instead of leaving.
  const keepStep = () => {
    if (hasStep() && !isStep()) history.pushState({ ...history.state, isStep: true }, "");
  };
  window.addEventListener("popstate", () => {
    // The learner went forward, or to another place on the page.
    if (isStep()) return;
    if (!hasStep()) history.back();
    else if (!goBackInLayer()) goBack();
    keepStep();
  });
  return keepStep;
}

const isStep = (): boolean => history.state?.isStep === true;
