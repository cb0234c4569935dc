import { cbc } from "@noble/ciphers/aes.js";
import { md5 } from "@noble/hashes/legacy.js";
import { fromBase64, randomBytes, toBase64, utf8Bytes } from "./cipher";

const saltMark = utf8Bytes("Salted__");
const saltSize = 8;

/** Enciphers a text the way `openssl enc -aes-256-cbc -md md5 -base64` does with a passphrase. */
export function encryptWithPassphrase(text: string, passphrase: string): string {
  const salt = randomBytes(saltSize);
  const { key, iv } = deriveKey(passphrase, salt);
  return toBase64(joinBytes(saltMark, salt, cbc(key, iv).encrypt(utf8Bytes(text))));
}

/** Raises when the text is damaged, and nearly always when the passphrase is wrong. */
export function decryptWithPassphrase(text: string, passphrase: string): Uint8Array {
  const bytes = fromBase64(text);
  const start = saltMark.length + saltSize;
  if (!saltMark.every((byte, index) => byte === bytes[index])) throw new Error("Not an enciphered text");
  const { key, iv } = deriveKey(passphrase, bytes.subarray(saltMark.length, start));
  return cbc(key, iv).decrypt(bytes.subarray(start));
}

/** OpenSSL's EVP_BytesToKey with MD5 and one iteration: 32 bytes of key, 16 of initialisation vector. */
function deriveKey(passphrase: string, salt: Uint8Array): { key: Uint8Array; iv: Uint8Array } {
  const secret = joinBytes(utf8Bytes(passphrase), salt);
  const first = md5(secret);
  const second = md5(joinBytes(first, secret));
  return { key: joinBytes(first, second), iv: md5(joinBytes(second, secret)) };
}

function joinBytes(...parts: Uint8Array[]): Uint8Array {
  const joined = new Uint8Array(parts.reduce((length, part) => length + part.length, 0));
  let offset = 0;
  for (const part of parts) {
    joined.set(part, offset);
    offset += part.length;
  }
  return joined;
}
