import { sha224 } from "@noble/hashes/sha2.js";
import { toHex, utf8Bytes } from "../platform/storage/cipher";

/** SHA-224 in hexadecimal; empty for no value. */
export function toHashString(value: unknown): string {
  const text = String(value ?? "");
  return text && toHex(sha224(utf8Bytes(text)));
}
