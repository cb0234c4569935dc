import { cfb } from "@noble/ciphers/aes.js";

const blockSize = 16;

export function utf8Bytes(text: string): Uint8Array {
  return new TextEncoder().encode(text);
}

/** Raises when the bytes are no UTF-8 text. */
export function utf8Text(bytes: Uint8Array): string {
  return new TextDecoder("utf-8", { fatal: true, ignoreBOM: true }).decode(bytes);
}

export function toHex(bytes: Uint8Array): string {
  return Array.from(bytes, (byte) => byte.toString(16).padStart(2, "0")).join("");
}

/** Raises when the text is anything but pairs of hexadecimal digits. */
export function fromHex(text: string): Uint8Array {
  if (!/^([0-9a-f]{2})*$/i.test(text)) throw new Error("Not a hexadecimal text");
  return Uint8Array.from(text.match(/../g) ?? [], (digits) => Number.parseInt(digits, 16));
}

export function toBase64(bytes: Uint8Array): string {
  let characters = "";
  for (const byte of bytes) characters += String.fromCharCode(byte);
  return btoa(characters);
}

/** The standard alphabet; the padding may be missing. Raises when the text is no Base64. */
export function fromBase64(text: string): Uint8Array {
  const characters = atob(text);
  const bytes = new Uint8Array(characters.length);
  // Not Uint8Array.from: on a slow phone it takes longer than the deciphering of an answer.
  for (let index = 0; index < bytes.length; index++) bytes[index] = characters.charCodeAt(index);
  return bytes;
}

export function randomBytes(count: number): Uint8Array {
  return crypto.getRandomValues(new Uint8Array(count));
}

/** AES in CFB mode with 128-bit segments; the plain bytes are padded to whole blocks (PKCS#7). */
export function encryptCfb(plain: Uint8Array, key: Uint8Array, iv: Uint8Array): Uint8Array {
  const padding = blockSize - (plain.length % blockSize);
  const padded = new Uint8Array(plain.length + padding).fill(padding);
  padded.set(plain);
  return cfb(key, iv).encrypt(padded);
}

/** Raises when the padding shows that the key is wrong or the text damaged. */
export function decryptCfb(enciphered: Uint8Array, key: Uint8Array, iv: Uint8Array): Uint8Array {
  const padded = cfb(key, iv).decrypt(enciphered);
  const padding = padded.at(-1) ?? 0;
  if (padding < 1 || padding > blockSize) throw new Error("Wrong key or damaged text");
  return padded.subarray(0, -padding);
}
