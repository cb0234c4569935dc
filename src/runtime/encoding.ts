import { settings } from "../platform/settings";
import {
  decryptCfb,
  encryptCfb,
  fromBase64,
  fromHex,
  randomBytes,
  toBase64,
  toHex,
  utf8Bytes,
  utf8Text,
} from "../platform/storage/cipher";

/** Pages without a configuration have a key of their own. */
function ownKey(): string {
  return globalThis.assessment_configs ? assessment_configs.SECRET_KEY : settings().FALLBACK_SECRET_KEY;
}

/**
 * Reads an enciphered text: the Base64 of its initialisation vector in hexadecimal, then the Base64 of the
 * ciphertext. No result without a text or a key; raises when the key doesn't fit.
 */
export function decryptData(encryptedText?: string | null, key: string = ownKey()): string | undefined {
  if (!encryptedText || !key) return undefined;
  // The initialisation vector's part always ends in the first "=".
  const split = encryptedText.indexOf("=");
  const iv = fromHex(utf8Text(fromBase64(encryptedText.slice(0, split))));
  return utf8Text(decryptCfb(fromBase64(encryptedText.slice(split + 1)), fromHex(key), iv));
}

/** No result when the key is not set. */
export function encryptData(text: string): string | undefined {
  const key = ownKey();
  if (!key) return undefined;
  const iv = randomBytes(16);
  return toBase64(utf8Bytes(toHex(iv))) + toBase64(encryptCfb(utf8Bytes(text), fromHex(key), iv));
}

/** The form of request fields whose names end in "Enc": URL-safe Base64 that keeps its padding. */
export function base64encode(text: string): string {
  return toBase64(utf8Bytes(text)).replaceAll("+", "-").replaceAll("/", "_");
}

export function generateHexKey(length = 40): string {
  return toHex(randomBytes(Math.floor(length / 2)));
}

export function dec2hex(number: number): string {
  return number.toString(16).padStart(2, "0").slice(-2);
}

export function isValidObjectId(value: unknown): boolean {
  return /^[1-9a-f][0-9a-f]*$/i.test(String(value));
}
