/*
 * Reads cookies and builds the text that stores one; assigning that text to the document is left
 * to the caller.
 */
import { decodeEscapes } from "../../platform/address";
import { getRandomString } from "../../platform/random-text";
import { readCookie } from "../../platform/storage";

export interface CookieDescription {
  name: string;
  value?: string | null;
  domain?: string;
  path?: string;
  "max-age"?: number;
  secure?: boolean;
}

export function getCookie(name: string): string | null {
  // An empty cookie counts as a missing one.
  return decodeEscapes(readCookie(name)) || null;
}

/** The text that stores a cookie when it is given to the document. */
export function bakeCookie(description: CookieDescription | string, value = getRandomString(25)): string {
  if (!description) throw new Error("Unknown Cookie!");
  const cookie: CookieDescription = typeof description === "string" ? { name: description } : description;
  // A `value` of null gives way to the second argument. Browsers ignore a `max-age` that isn't a
  // number, so "session" leaves a cookie without a set lifetime.
  return [
    `${cookie.name}=${cookie.value ?? value};`,
    `domain=${cookie.domain || location.hostname};`,
    `path=${cookie.path || "/"};`,
    `max-age=${cookie["max-age"] ?? "session"};`,
    cookie.secure ? "secure;" : "",
  ].join("");
}
