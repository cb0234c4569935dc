/*
 * Sends one request and resolves with the reply unjudged: body, headers and address are worked out
 * from the options, then handed to sendRequest. Success resolves through readReply, while an error
 * rejects with what lostRequest makes of it. The host prefix is state of the module, shared by
 * every call until it is set again.
 */
import { PATIENCE, type RequestSettings, sendRequest } from "../../platform/http";
import { toBase64, utf8Bytes } from "../../platform/storage/cipher";
import { lostRequest } from "../requests/fetch-reply";
import type { AjaxOptions } from "./options";
import { type HttpReply, readReply } from "./reply";

let hostPrefix = "";

/** Stands before every address that begins with "/". */
export function setHostPrefix(prefix: string): true {
  hostPrefix = prefix;
  return true;
}

export function getHostPrefix(): string {
  return hostPrefix;
}

export function resetHostPrefix(): true {
  return setHostPrefix("");
}

const methods = ["get", "post", "put", "delete", "head"];
const mediaTypes: Record<string, string> = {
  form: "application/x-www-form-urlencoded",
  json: "application/json",
};

/** Sends a request and gives the reply as it came. */
export async function ajax(given: string | AjaxOptions): Promise<HttpReply> {
  const options = typeof given === "string" ? { url: given } : given;
  const method = (options.method || "get").toLowerCase();
  if (!methods.includes(method)) throw new Error(`Invalid http method: ${method}`);
  // The method must be in lower case by now, since bodyOf compares it with "get".
  const { data, contentType } = bodyOf(options, method);
  const headers = headersOf(options);
  // For FormData the browser writes this header itself, because it has to name the boundary
  // between the parts.
  if (!(data instanceof FormData)) headers["Content-Type"] = contentType;
  return new Promise((resolve, reject) => {
    sendRequest({
      url: addressOf(options),
      type: method.toUpperCase(),
      data,
      headers,
      withCredentials: options.withCredentials,
      hasFallback: true,
      timeout: options.timeout ?? PATIENCE,
      success: (_, __, request) => resolve(readReply(request.responseText, options, request.status)),
      error: (request, textStatus) => reject(lostRequest(request, textStatus)),
    });
  });
}

function addressOf({ url, forceHttps }: AjaxOptions): string {
  const address = url.startsWith("/") ? hostPrefix + url : url;
  if (!forceHttps) return address;
  const secure = new URL(address, location.href);
  secure.protocol = "https:";
  return secure.href;
}

function bodyOf(
  { data, contentType = "form", encodeJSONPayload }: AjaxOptions,
  method: string,
): { data: RequestSettings["data"]; contentType: string } {
  if (method !== "get" && data && encodeJSONPayload) {
    // Base64 holds no character that JSON would escape, so quotes around it are enough to make a
    // valid JSON string.
    return { data: `"${base64encodedJSON(data)}"`, contentType: "application/json; charset=utf-8" };
  }
  // Short names are looked up and anything else passes as a full media type: "json" becomes
  // "application/json", "text/plain" stays.
  const type = mediaTypes[contentType] ?? contentType;
  const asJson =
    method !== "get" && type.includes("json") && typeof data === "object" && !(data instanceof FormData);
  return { data: asJson ? JSON.stringify(data) : data, contentType: type };
}

function base64encodedJSON(value: unknown): string {
  return toBase64(utf8Bytes(JSON.stringify(value)));
}

function headersOf({ requestedWith }: AjaxOptions): Record<string, string> {
  if (requestedWith === false) return {};
  // A record replaces the usual header instead of adding to it; null, an array or a missing value
  // falls back to X-Requested-With.
  const isRecord = typeof requestedWith === "object" && requestedWith && !Array.isArray(requestedWith);
  return isRecord ? { ...requestedWith } : { "X-Requested-With": "XMLHttpRequest" };
}
