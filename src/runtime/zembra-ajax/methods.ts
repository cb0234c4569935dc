import zembraajax, { type ZembraOptions, zembraAuthAjax } from ".";

interface GetOptions extends Omit<ZembraOptions, "url"> {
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
  const cdnCache = options.cdnCache ?? (useCDN && { expirationAge: cdnExpirationAge });
  return zembraajax({ ...options, url, cdnCache });
}

export function authGet<Payload>(url: string, options: Omit<ZembraOptions, "url"> = {}): Promise<Payload> {
  return zembraAuthAjax({ ...options, url });
}

export function post<Payload>(url: string, data: ZembraOptions["data"]): Promise<Payload> {
  return zembraajax({ url, data, method: "post" });
}

export function authPost<Payload>(url: string, data: ZembraOptions["data"]): Promise<Payload> {
  return zembraAuthAjax({ url, data, method: "post" });
}
