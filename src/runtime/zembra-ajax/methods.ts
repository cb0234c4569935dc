import { baseAddress, isInApp } from "../config";
import zembraajax, { cdnCache, setHostPrefix, type ZembraOptions, zembraAuthAjax } from ".";

/** The hosts by the page's configuration, which some pages don't have and others set after this file has loaded. */
function connect(): void {
  const server = globalThis.API_SERVER_URL ?? "";
  setHostPrefix(server);
  const cdn = isInApp() ? baseAddress(assessment_configs.CDN_CACHE_ENDPOINT) || server : "";
  cdnCache.setCDNPrefix(cdn && `${cdn}/`);
}

export interface GetOptions extends Omit<ZembraOptions, "url"> {
  /** False asks the service itself. */
  useCDN?: boolean;
  /** "daily" when missing. */
  cdnExpirationAge?: Extract<ZembraOptions["cdnCache"], object>["expirationAge"];
}

/** Through the CDN, unless told otherwise. */
export function get<Payload>(
  url: string,
  { useCDN = true, cdnExpirationAge = "daily", ...options }: GetOptions = {},
): Promise<Payload> {
  connect();
  return zembraajax({
    asSent: false,
    ...options,
    url,
    cdnCache: options.cdnCache ?? (useCDN && { expirationAge: cdnExpirationAge }),
  });
}

export function authGet<Payload>(url: string, options: Omit<ZembraOptions, "url"> = {}): Promise<Payload> {
  connect();
  return zembraAuthAjax({ asSent: false, ...options, url });
}

export function post<Payload>(url: string, data: ZembraOptions["data"]): Promise<Payload> {
  connect();
  return zembraajax({ url, data, method: "post", asSent: false });
}

export function authPost<Payload>(url: string, data: ZembraOptions["data"]): Promise<Payload> {
  connect();
  return zembraAuthAjax({ url, data, method: "post", asSent: false });
}
