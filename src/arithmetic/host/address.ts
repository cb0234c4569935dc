import { addParamInUrl, ownPart } from "../../runtime/address/page-address";

/** The page's address with a mark that TRY ANOTHER has loaded it. */
export function addTryAnother(address: string): string {
  if (isTryAnother(address)) return address;
  const [page, ...fragment] = address.split("#") as [string, ...string[]];
  return [addParamInUrl(page, "tryAnother=true"), ...fragment].join("#");
}

/** The page was loaded by TRY ANOTHER. */
export const isTryAnother = (address: string): boolean =>
  /[?&]tryAnother=true(?![^&#])/.test(ownPart(address));
