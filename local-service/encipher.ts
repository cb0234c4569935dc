import { createCipheriv, randomBytes } from "node:crypto";

/**
 * The services' enciphered text: Base64 of the initialisation vector's hexadecimal digits, then Base64 of
 * the text under AES-CFB, padded to whole blocks.
 */
export function encipher(text: string, hexKey: string): string {
  const vector = randomBytes(16);
  const key = Buffer.from(hexKey, "hex");
  const bytes = Buffer.from(text, "utf8");
  const padding = 16 - (bytes.length % 16);
  const cipher = createCipheriv(`aes-${key.length * 8}-cfb` as "aes-256-cfb", key, vector);
  const enciphered = cipher.update(Buffer.concat([bytes, Buffer.alloc(padding, padding)]));
  return Buffer.from(vector.toString("hex")).toString("base64") + enciphered.toString("base64");
}
