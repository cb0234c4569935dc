import {
  type HttpRequest,
  type RequestSettings,
  requestsInFlight,
  sendRequest,
  type TextStatus,
} from "../../platform/http";
import { openModal } from "../../platform/windows/modal";
import { checkNetworkError } from "./network";
import { setNetworkOffline } from "./retry";

type PassedOn =
  | "url"
  | "dataType"
  | "asSent"
  | "type"
  | "async"
  | "data"
  | "cache"
  | "localCache"
  | "timeout"
  | "hasFallback"
  | "beforeSend"
  | "success"
  | "error"
  | "complete";

export interface AjaxSettings extends Pick<RequestSettings, PassedOn> {
  /** Accepted from older callers; it has no effect. */
  cacheControl?: string;
}

let showNetworkModal = true;

/**
 * Sends one request. `success` receives the whole reply envelope, whatever its status. A setting that is
 * 0, empty or false counts as not given, except `async`.
 */
export function ajax(settings: AjaxSettings): string {
  setNetworkOffline(false);
  const request = sendRequest({
    url: settings.url,
    dataType: settings.dataType || "json",
    asSent: settings.asSent,
    type: settings.type || "GET",
    async: settings.async !== false,
    data: settings.data || "",
    cache: settings.cache || false,
    localCache: settings.localCache || false,
    timeout: settings.timeout || undefined,
    hasFallback: settings.hasFallback,
    beforeSend: settings.beforeSend,
    success: settings.success,
    error: settings.error || showNetworkError,
    complete: settings.complete,
  });
  return request.readyState === 4 && request.status === 200 ? request.responseText : "";
}

/**
 * What becomes of a failed request whose caller leaves it to the page: the person hears of a lost network or
 * a service in trouble, where trying again may help. A request that the service refuses tells them nothing.
 */
export function showNetworkError(request?: Pick<HttpRequest, "status">, textStatus?: TextStatus): void {
  const isRefused = request !== undefined && request.status >= 400 && request.status < 500;
  if (!showNetworkModal || isRefused || textStatus === "abort") return;
  const modal = document.getElementById("networkErrorMessage");
  if (assessment_configs.isApp()) checkNetworkError(true);
  else if (modal) openModal(modal);
}

/** For pages that are about to leave or to abort their own requests. */
export function disableNetworkModal(): void {
  showNetworkModal = false;
}

export function getActiveAjaxCount(): number {
  return requestsInFlight();
}

/** Whether a request failed for want of network, so that repeating it may help. */
export function checkOfflineNetwork(
  request: Pick<HttpRequest, "readyState" | "status">,
  textStatus: TextStatus,
): boolean {
  const unanswered = request.readyState === 0 && request.status === 0;
  const unavailable = request.readyState === 4 && request.status === 503;
  return (unanswered || unavailable) && (textStatus === "timeout" || textStatus === "error");
}
