/** The return address `ep` comes last and runs to the end, so it belongs to another page. */
const returnAddress = /[?&]ep=/;

/** The address from which TRY ANOTHER loads the page anew. */
export function addTryAnother(address: string): string {
  if (isTryAnother(address)) return address;
  const [page, ...fragment] = address.split("#") as [string, ...string[]];
  const end = page.search(returnAddress);
  const own = end < 0 ? page : page.slice(0, end);
  const rest = end < 0 ? "" : `&${page.slice(end + 1)}`;
  const marked = `${own}${own.includes("?") ? "&" : "?"}tryAnother=true${rest}`;
  return [marked, ...fragment].join("#");
}

/** The page was loaded by TRY ANOTHER. */
export function isTryAnother(address: string): boolean {
  const query = address.split("#")[0]!.split(returnAddress)[0]!.split("?").slice(1).join("&");
  return new URLSearchParams(query).get("tryAnother") === "true";
}
