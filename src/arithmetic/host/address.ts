import { ownPart } from "../../runtime/address/page-address";

/** The address from which TRY ANOTHER loads the page anew. */
export function addTryAnother(address: string): string {
  if (isTryAnother(address)) return address;
  const [page, ...fragment] = address.split("#") as [string, ...string[]];
  const own = ownPart(page);
  const rest = page.slice(own.length).replace(/^\?/, "&");
  const marked = `${own}${own.includes("?") ? "&" : "?"}tryAnother=true${rest}`;
  return [marked, ...fragment].join("#");
}

/** The page was loaded by TRY ANOTHER. */
export function isTryAnother(address: string): boolean {
  const query = ownPart(address.split("#")[0]!).split("?").slice(1).join("&");
  return new URLSearchParams(query).get("tryAnother") === "true";
}
