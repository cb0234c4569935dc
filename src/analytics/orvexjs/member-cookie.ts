import { settings } from "../../platform/settings";
import { getCookie } from "./cookies";

/** The additive cipher of the member-id cookie, which the web site writes. */
export const cipher = {
  encode: (key: string, clearText: string) => shift(cipher.rpad(clearText, "z", 20), key, 1),
  decode: (key: string, enciphered: string) => shift(enciphered, key, -1).replace(/z+$/, ""),
  hexlify: (text: string) =>
    Array.from(text, (character) => character.charCodeAt(0).toString(16).padStart(2, "0")).join(""),
  unhexlify: (text: string) =>
    text.replace(/../g, (digits) => String.fromCharCode(Number.parseInt(digits, 16))),
  rpad: (text: string, pad: string, length: number) => text.padEnd(length, pad),
};

function shift(text: string, key: string, direction: 1 | -1): string {
  return Array.from(text, (character, index) => {
    const code = character.charCodeAt(0) + direction * key.charCodeAt(index % key.length);
    return String.fromCharCode((256 + code) % 256);
  }).join("");
}

/** The signed-in member as the web site's cookie names them; null without the cookie or its key. */
export function readMemberCookie(recordEvent: string): string | null {
  const { MEMBER_COOKIE_KEY: key, PRODUCTION_HOST } = settings();
  if (!key) return null;
  const productionHost = PRODUCTION_HOST.replace(/^.*:\/\//, "");
  const isProduction = productionHost && new URL(recordEvent, location.href).href.includes(productionHost);
  const value = getCookie(isProduction ? "ovxr" : "ovxr-test");
  return value ? cipher.decode(key, cipher.unhexlify(value)) : null;
}
