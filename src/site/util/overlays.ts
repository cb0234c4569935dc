import { onRequestActivity, requestsInFlight } from "../../platform/http";

/** What a request shows while it runs: selectors of the page's own elements. */
export interface Overlays {
  isShowLoading?: boolean;
  loadingElement?: string;
  isPageDisable?: boolean;
  disableElement?: string;
}

/** What the last request asked to show; "" for nothing. */
let asked = { loading: "", disabling: "" };

/** Notes what to show while requests run. The last one decides for all. */
export function askForOverlays({
  isShowLoading,
  loadingElement,
  isPageDisable,
  disableElement,
}: Overlays): void {
  asked = {
    loading: isShowLoading ? loadingElement || "#loading-icon" : "",
    disabling: isPageDisable ? disableElement || "#page-disable" : "",
  };
  // If no request is under way, they show when one is sent.
  if (requestsInFlight() > 0) ajaxStart();
}

/** With `enableShowClass` the indicator is one that the class `show` reveals. */
export function ajaxStart(enableShowClass = false): void {
  if (enableShowClass) setClass(asked.loading, "show", true);
  else setClass(asked.loading, "hide", false);
  setClass(asked.disabling, "hide", false);
}

export function ajaxStop(enableShowClass = false): void {
  if (enableShowClass) setClass(".js-loading-icon", "show", false);
  setClass(".js-page-disable", "hide", true);
}

/** Shows the page's overlays while requests are under way. */
export function showLoadingIcon(): void {
  onRequestActivity(followRequests);
  window.addEventListener("load", followRequestsAfterLoad);
}

export const showSpinner = (): void => setClass(".js-new-spinner", "hide", false);
export const hideSpinner = (): void => setClass(".js-new-spinner", "hide", true);

function followRequests(isBusy: boolean): void {
  if (isBusy) {
    ajaxStart();
    return;
  }
  for (const selector of [".js-loading-icon", asked.loading, asked.disabling])
    setClass(selector, "hide", true);
  ajaxStop();
  asked = { loading: "", disabling: "" };
}

/** A page may come with its overlays open, though nothing runs. */
function followRequestsAfterLoad(): void {
  if (requestsInFlight() === 0) followRequests(false);
}

function setClass(selector: string, name: string, isOn: boolean): void {
  if (!selector) return;
  for (const element of document.querySelectorAll(selector)) element.classList.toggle(name, isOn);
}
