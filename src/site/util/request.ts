import { type HttpRequest, type RequestSettings, sendRequest, type TextStatus } from "../../platform/http";
import { toBase64, utf8Bytes } from "../../platform/storage/cipher";
import {
  CDNCache,
  type CdnRequestSettings,
  type ExpirationAge,
  webSiteClient,
} from "../../runtime/cache/cdn-cache";
import type { Envelope } from "../../runtime/requests/envelope";
import { askForOverlays, type Overlays } from "./overlays";
import { serviceAddress } from "./service-address";

export interface AjaxOptions extends Omit<RequestSettings, "withCredentials">, Overlays {
  /** Another name for `type`, which older pages use. */
  method?: string;
  xhrFields?: { withCredentials?: boolean };
  /** Sends the text in `data` as Base64. */
  base64?: boolean;
  /** Asks the CDN cache host, and the service itself when that fails. */
  useCDN?: boolean;
  cdnExpirationAge?: ExpirationAge;
  /** The CDN keeps separate entries for each member. */
  cdnCacheUserInfo?: boolean;
}

/**
 * Sends a request of the site's components. It resolves with the whole reply, whatever its status, and is rejected with
 * the `error` text of a request that failed.
 */
export function ajax<Payload = any>(options: AjaxOptions): Promise<Envelope<Payload>> {
  return send(options, (_, __, error) => ({ error }));
}

/** Is rejected also when the service sends a message in place of what was asked for. */
export async function zembraajax<Payload = any>(options: AjaxOptions): Promise<Envelope<Payload>> {
  const reply = await send<Payload>(options, (xhr, status, error) => ({
    xhr,
    status,
    error,
    errorType: "HTTPError",
  }));
  const { response } = reply ?? {};
  if (!response || (response as { message?: unknown }).message) throw { errorType: "APIError", ...reply };
  return reply;
}

type Failure = (request: HttpRequest, status: TextStatus, error: string) => unknown;

function send<Payload>(options: AjaxOptions, failure: Failure): Promise<Envelope<Payload>> {
  const { success, error, ...asked } = options;
  askForOverlays(asked);
  const reply = new Promise<Envelope<Payload>>((resolve, reject) => {
    dispatch(
      {
        ...settingsOf(asked),
        success(data, textStatus, request) {
          success?.(data, textStatus, request);
          resolve(data);
        },
        error(request, textStatus, errorText) {
          error?.(request, textStatus, errorText);
          reject(failure(request, textStatus, errorText));
        },
      },
      asked,
    );
  });
  // Callers with callbacks ignore the promise, whose failure must not count as unhandled.
  reply.catch(() => {});
  return reply;
}

function settingsOf(options: AjaxOptions): RequestSettings {
  const { url, type, method, data, xhrFields, base64, ...rest } = options;
  return {
    dataType: "json",
    asSent: true,
    ...rest,
    url: serviceAddress(url),
    type: type ?? method,
    withCredentials: xhrFields?.withCredentials,
    data: base64 ? b64EncodeUnicode(String(data)) : data,
    ...(base64 && { contentType: "text/plain" }),
  };
}

function dispatch(settings: RequestSettings, options: AjaxOptions): void {
  const { useCDN, cdnExpirationAge, cdnCacheUserInfo } = options;
  if (!useCDN) {
    sendRequest(settings);
    return;
  }
  const cdn = new CDNCache(settings as CdnRequestSettings, webSiteClient);
  if (cdnCacheUserInfo) cdn.cacheUserInfo(true).useSecureCookies(true);
  cdn.setExpirationAge(cdnExpirationAge ?? "daily").fetch();
}

export const b64EncodeUnicode = (text: string): string => toBase64(utf8Bytes(text));
