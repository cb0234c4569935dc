import type { ExpirationAge } from "../cache/cdn-cache";
import type { ZembraCacheOptions } from "../cache/zembra-smart-cache";
import { cdnCache } from "./cdn";

export interface AjaxOptions {
  /** Whole, or a path of the service. */
  url: string;
  /** "get" when missing, in any letter case. */
  method?: string;
  /** Joins the query of a GET, and is the body of anything else. */
  data?: Record<string, unknown> | FormData | string;
  /** "form" when missing, "json", or a full media type. */
  contentType?: string;
  /** Headers to send in place of "X-Requested-With"; with false, neither. */
  requestedWith?: Record<string, string> | boolean;
  forceHttps?: boolean;
  withCredentials?: boolean;
  /** Sends the data as a JSON text that holds the Base64 of their JSON. */
  encodeJSONPayload?: boolean;
  /** Milliseconds. */
  timeout?: number;
  /** False leaves out what the reply has as null, which our own pages need: `withoutNulls` says why. */
  asSent?: boolean;
}

interface CdnOptions {
  /** How long the CDN cache host may keep the reply. */
  expirationAge?: ExpirationAge;
  /** One of the CDN's invalidation values. */
  invalidationKey?: string;
}

export interface ZembraOptions extends AjaxOptions {
  /** "json" when missing: the payload of a checked reply. For anything else, the reply's text as it came. */
  responseType?: string;
  /** Keeps the reply to a GET on this device. */
  localCache?: boolean | ZembraCacheOptions;
  /** Asks the CDN cache host. */
  cdnCache?: boolean | CdnOptions;
  /** Turns both caches off. */
  nocache?: boolean;
}

export const defaultLocalCacheOptions = { namespace: "ajaxCache", region: "daily", encrypted: false };
export const defaultCDNCacheOptions = { expirationAge: "daily" } as const;

export function processAjaxOptions(given: string | ZembraOptions) {
  if (!given || (typeof given !== "string" && typeof given !== "object")) {
    throw new TypeError("Options must be string or object.");
  }
  const options: ZembraOptions = typeof given === "string" ? { url: given } : given;
  const { responseType, localCache, cdnCache: cdn, nocache, ...request } = options;
  if (!request.url) throw new Error("options object does not have a URL");
  const isGet = !request.method || request.method.toLowerCase() === "get";
  return {
    request: cdn && !nocache ? throughCdn(request, withDefaults(cdn, defaultCDNCacheOptions)) : request,
    responseType: responseType || "json",
    localCache: localCache && !nocache && isGet && withDefaults(localCache, defaultLocalCacheOptions),
  };
}

/** Names a request's reply in the local cache. */
export function buildAjaxCacheKey(url: string, data?: unknown): string {
  const pairs = data && typeof data === "object" ? Object.entries(data) : [];
  return `${url}GET${pairs.map((pair) => pair.map((text) => encodeURIComponent(text)).join("=")).join("&")}`;
}

function withDefaults<Options extends object>(given: true | Options, defaults: Options): Options {
  return given === true ? defaults : { ...defaults, ...given };
}

/** The same request of the CDN cache host, without the headers that would make its reply one asker's own. */
function throughCdn(request: AjaxOptions, { expirationAge, invalidationKey }: CdnOptions): AjaxOptions {
  const { origin } = location;
  const prefix = new URL(cdnCache.getCDNPrefix(), origin);
  const { pathname, search } = new URL(request.url, origin);
  const invalidationVal = invalidationKey && cdnCache.getInvalidationValueForNamespace(invalidationKey);
  return {
    ...request,
    url: prefix.origin + prefix.pathname.replace(/\/$/, "") + pathname + search,
    data: {
      ...(request.data as Record<string, unknown> | undefined),
      expirationAge,
      ...(invalidationVal ? { invalidationVal } : {}),
    },
    requestedWith: false,
    withCredentials: request.withCredentials ?? false,
  };
}
