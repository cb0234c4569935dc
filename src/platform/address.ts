/** Null for a text that can't be an address. */
export function parseAddress(text: string, base?: string | URL): URL | null {
  try {
    // URL.canParse is younger than many of the phones that the app runs on.
    return new URL(text, base);
  } catch {
    return null;
  }
}

/** Percent-decodes what can be decoded: a stray "%" stays as it is. */
export function decodeEscapes(text: string): string {
  return text.replace(/(?:%[0-9a-f]{2})+/gi, (escapes) => {
    try {
      return decodeURIComponent(escapes);
    } catch {
      return escapes;
    }
  });
}

/** Decodes an address that may have been encoded several times on its way. */
export function unescapeURI(text: string): string {
  const decoded = decodeEscapes(text);
  return decoded === text ? text : unescapeURI(decoded);
}
