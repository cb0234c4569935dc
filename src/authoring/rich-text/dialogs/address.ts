import { parseAddress } from "../../../platform/address";

/** What an author typed as an address: without a scheme it leads to another site. Null for what a link can't open. */
export function linkAddress(typed: string): string | null {
  const text = typed.trim();
  if (!text || /\s/.test(text)) return null;
  if (/^(https?:\/\/|mailto:|\/(?![/\\])|#)/i.test(text)) return text;
  // "host:8080/page" has no scheme either.
  if (/^[a-z][a-z\d+-]*:(?!\d)/i.test(text)) return null;
  const address = parseAddress(`https://${text.replace(/^[/\\]+/, "")}`);
  return address?.hostname.includes(".") || address?.hostname === "localhost" ? address.href : null;
}

/** The same for what is shown in the page, which has to come over a safe line. */
export function embeddedAddress(typed: string): string | null {
  const address = linkAddress(typed);
  return address && /^https:/i.test(address) ? address : null;
}
