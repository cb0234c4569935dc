import { ownPart } from "./page-address";

/** Adds a parameter, "name=value", to an address: before its return address, which runs to the end. */
export function addParamInUrl(address: string, parameter: string): string {
  const own = ownPart(address);
  const returnTo = address.slice(own.length).replace(/^\?/, "&");
  return `${own}${own.includes("?") ? "&" : "?"}${parameter}${returnTo}`;
}
