/*
 * Checks the passphrase cipher against a text in OpenSSL's format and against itself; deciphering
 * gives bytes, which `utf8Text` reads strictly.
 */
import { expect, test } from "vitest";
import { utf8Text } from "./cipher";
import { decryptWithPassphrase, encryptWithPassphrase } from "./passphrase";

const passphrase = "a9fcbe9500eed1a913a6cd8bc85b2f5e";

test("a text that OpenSSL enciphered with a passphrase can be read", () => {
  // openssl enc -aes-256-cbc -md md5 -base64 -pass pass:...
  const enciphered = "U2FsdGVkX1+UL+HS43434D7uPMCMx7T3tSrEoz05n2Q=";
  expect(utf8Text(decryptWithPassphrase(enciphered, passphrase))).toBe("é=½ caché");
});

test("a text enciphered with a passphrase is salted and reads back", () => {
  const text = "ü".repeat(1000);
  const enciphered = encryptWithPassphrase(text, passphrase);
  expect(encryptWithPassphrase(text, passphrase)).not.toBe(enciphered);
  expect(utf8Text(decryptWithPassphrase(enciphered, passphrase))).toBe(text);
  // A wrong key may by chance leave valid padding; the garbage then fails as UTF-8, so the two
  // steps are tested together.
  expect(() => utf8Text(decryptWithPassphrase(enciphered, "another"))).toThrow();
});
