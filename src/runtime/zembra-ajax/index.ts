/**
 * Requests by one record of options, answered by a promise:
 *
 *   const { total } = await zembraajax<{ total: number }>("/vbd/get/my/assignments");
 *   const cdnCache = { expirationAge: "weekly" };
 *   const subjects = await zembraajax({ url: "/vbd/subjects", localCache: true, cdnCache });
 *
 * It resolves with the payload of the reply and raises a `ZEMBRAAPIError` when the service refuses.
 */
import cache from "../cache/zembra-smart-cache";
import { cdnCache } from "./cdn";
import { buildAjaxCacheKey, processAjaxOptions, type ZembraOptions } from "./options";
import { checkReply, readReply } from "./reply";
import { ajax, getHostPrefix, resetHostPrefix, setHostPrefix } from "./send";

export { ZEMBRAAPIError } from "./reply";
export { ajax, cdnCache, getHostPrefix, resetHostPrefix, setHostPrefix, type ZembraOptions, zembraajax };

/** Options that can't be used raise at once, before there is a promise. */
function zembraajax<Payload>(options: string | ZembraOptions): Promise<Payload> {
  return answer(processAjaxOptions(options)) as Promise<Payload>;
}

async function answer({
  request,
  responseType,
  localCache,
}: ReturnType<typeof processAjaxOptions>): Promise<unknown> {
  if (!localCache) return checkReply(await ajax(request), responseType);
  const key = buildAjaxCacheKey(request.url, request.data);
  const kept = cache.fetch(key, localCache);
  if (kept) return checkReply(readReply(kept, request), responseType);
  const reply = await ajax(request);
  const result = checkReply(reply, responseType);
  cache.store(key, reply.text, localCache);
  return result;
}

/** For what only the signed-in member may see. */
export function zembraAuthAjax<Payload>(options: string | ZembraOptions): Promise<Payload> {
  const given = typeof options === "string" ? { url: options } : options;
  return zembraajax({ ...given, withCredentials: true, forceHttps: true, requestedWith: false });
}

/** Forgets the replies that have expired. */
export function init(): void {
  cache.cleanUpExpiredData();
}

export default Object.assign(zembraajax, { setHostPrefix, getHostPrefix, resetHostPrefix, init, cdnCache });
