/** Reads a form field whose name ends in "Enc": JSON in URL-safe Base64. Nothing when it can't be read. */
export function encoded<T>(field: string | undefined): T | undefined {
  try {
    return JSON.parse(encodedText(field));
  } catch {
    return undefined;
  }
}

export function encodedText(field = ""): string {
  return Buffer.from(field, "base64url").toString("utf8");
}
