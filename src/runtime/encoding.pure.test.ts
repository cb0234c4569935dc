/*
 * Checks enciphering, field encoding, hashing and the hexadecimal helpers, by fixed values and by
 * round trips. Without a key argument the cipher functions use the configured SECRET_KEY, so the
 * configuration is set anew before each test.
 */
import { beforeEach, expect, test } from "vitest";
import { sampleSettings } from "../../local-service/settings";
import { configure } from "./config";
import { base64encode, dec2hex, decryptData, encryptData, generateHexKey, isValidObjectId } from "./encoding";
import { toHashString } from "./hash";

const settings = sampleSettings("", "", true);
beforeEach(() => void configure(settings));

/**
 * A key of 32 bytes that count from 00 to 1f, written as 64 digits.
 */
const countingKey = Array.from({ length: 32 }, (_, byte) => dec2hex(byte)).join("");

test("the service's enciphered text is read, whatever the case of its initialisation vector", () => {
  const vector = "00112233445566778899aabbccddeeff";
  const ciphertext = "1YB0Y2yl+J23+06XTE5njg==";
  // The vector travels as hexadecimal text inside the Base64, so its case changes the first part
  // of the message but not the bytes that it stands for.
  for (const written of [vector, vector.toUpperCase()]) {
    expect(decryptData(btoa(written) + ciphertext, countingKey)).toBe('["é=½"]');
  }
  const question = "MGYwZTBkMGMwYjBhMDkwODA3MDYwNTA0MDMwMjAxMDA=TsHdDWyw2AtHivnquHK5jhZIBiCwT7hoXfq2RwjmAeU=";
  expect(decryptData(question, countingKey)).toBe("<p>5 × 4 = 20</p>");
  // replace changes the first match only, so a single wrong byte in the key is enough to raise.
  expect(() => decryptData(btoa(vector) + ciphertext, countingKey.replace("00", "ff"))).toThrow();
});

// Padding always adds at least one byte: 15 bytes fill one block of 16, or 24 characters of
// Base64, while 16 bytes need two blocks, or 44 characters.
test.each([
  [0, 24],
  [1, 24],
  [15, 24],
  [16, 44],
  [17, 44],
])("a text of %i bytes is enciphered in whole blocks and reads back", (length, written) => {
  const enciphered = encryptData("x".repeat(length))!;
  // The vector's 16 bytes are 32 digits, whose Base64 has 44 characters and its only "=" at index
  // 43, where decryptData splits.
  expect(enciphered.indexOf("=")).toBe(43);
  expect(enciphered).toHaveLength(44 + written);
  expect(decryptData(enciphered)).toBe("x".repeat(length));
});

test("without a text or a key there is no result", () => {
  // Enciphered while the key is set, so that the later undefined comes from the missing key and
  // not from a missing text.
  const enciphered = encryptData("secret");
  expect(decryptData("")).toBeUndefined();
  // An unset key of the caller's must not give way to the page's own.
  expect(decryptData(enciphered, "")).toBeUndefined();
  configure({ ...settings, SECRET_KEY: "" });
  expect([encryptData("secret"), decryptData(enciphered)]).toEqual([undefined, undefined]);
});

test("encoded fields, hashes and random keys", () => {
  // The "ü" takes two bytes in UTF-8. Both hyphens replace a "+", and the padding stays.
  expect(base64encode("ü>>?~~~")).toBe("w7w-Pj9-fn4=");
  expect(toHashString("abc")).toBe("23097d223405d8228642a477bda255b32aadbce4bda0b3f7e36c9da7");
  expect([toHashString(""), toHashString(undefined)]).toEqual(["", ""]);
  // The length counts digits, two to a byte: 7 is halved and rounded down to 3 bytes, which gives
  // 6 digits.
  expect([generateHexKey(), generateHexKey(64), generateHexKey(7)].map((key) => key.length)).toEqual([
    40, 64, 6,
  ]);
});

test("object ids are hexadecimal numbers without a leading zero", () => {
  const ids = ["5a1b", "5A1B", "0a1b", "0", "", "xyz", "5a1g", undefined];
  // undefined is tested as the word "undefined" and fails at its first letter.
  expect(ids.filter(isValidObjectId)).toEqual(["5a1b", "5A1B"]);
});
