/** Adds a parameter, "name=value", to an address: before its return address, which runs to the end. */
export function addParamInUrl(address: string, parameter: string): string {
  const end = address.search(/[?&]ep=/);
  const own = end < 0 ? address : address.slice(0, end);
  const returnTo = end < 0 ? "" : `&${address.slice(end + 1)}`;
  return `${own}${own.includes("?") ? "&" : "?"}${parameter}${returnTo}`;
}
