/**
 * The one reader and the one writer of the assessment pages' addresses. Such an address holds its route as the
 * first item of its query, then its parameters, and last the return address `ep`, which runs to the end:
 *
 *   ui/index.html?test/view/practice/algebra/lines-practice&embed=true&ep=https://learn.example/home?tab=2&x=1
 *
 *   const { route, parameters, returnTo } = readAddress();
 *   if (returnTo) location.assign(returnTo);
 *
 *   location.assign(writeAddress("../index.html", { route: "test/detail/5a1b", returnTo: location.href }));
 *   link.href = withReturnAddress("account.settings.html", location.href);
 *
 * What comes back as `returnTo` may be followed as it stands: it is whole, checked and resolved.
 *
 * What a practice's pages tell each other this way, `practice-address.ts` knows by name.
 */
import { decodeEscapes, unescapeURI } from "../../platform/address";
import { NO_WAY_BACK, returnAddress } from "./return-address";

export interface PageAddress {
  /** Such as "test/view/5a1b"; "" when there is none. */
  route: string;
  /** The page's own, decoded; of a name that comes again, the first. */
  parameters: Record<string, string>;
  /** Null when there is none that a page may follow. */
  returnTo: string | null;
}

export function readAddress(address = location.href): PageAddress {
  const query = /[?#](.*)$/s.exec(ownPart(address))?.[1] ?? "";
  // Without a prototype, a parameter may have any name.
  const parameters: Record<string, string> = Object.create(null);
  for (const item of query.replace(/#.*$/s, "").split(/[?&]/)) {
    const [name = "", ...value] = item.split("=");
    if (value.length > 0) parameters[name] ??= decodeEscapes(value.join("=").replaceAll("+", " "));
  }
  return { route: readRoute(address), parameters, returnTo: readReturnAddress(address) };
}

/**
 * Writes an address of one of our pages, from a route and parameters that aren't encoded yet. Parameters that are
 * unset or empty are left out, and so is a return address that nobody may follow; it is resolved against the page
 * that writes it.
 */
export function writeAddress(
  page: string,
  { route = "", parameters = {}, returnTo }: WrittenAddress = {},
): string {
  const items = Object.entries(parameters)
    .filter(([, value]) => value !== undefined && value !== null && value !== "")
    .map(([name, value]) => `${name}=${encodeValue(String(value))}`);
  const query = [encodeValue(route), ...items].filter(Boolean).join("&");
  return withReturnAddress(query ? `${page}?${query}` : page, returnTo);
}

interface WrittenAddress {
  route?: string;
  parameters?: Record<string, string | number | boolean | null | undefined>;
  returnTo?: string | null;
}

/**
 * The address, or the end of one, with that return address in place of any other. One that nobody may follow is
 * left out.
 */
export function withReturnAddress(address: string, returnTo: string | null | undefined): string {
  const own = ownPart(address);
  const target = returnTo === NO_WAY_BACK ? returnTo : returnAddress(returnTo);
  if (!target) return own;
  return `${own}${own === "" || /[?&#]/.test(own) ? "&" : "?"}ep=${target}`;
}

/** Adds a parameter, "name=value", to an address: before its return address, which runs to the end. */
export function addParamInUrl(address: string, parameter: string): string {
  const own = ownPart(address);
  const returnTo = address.slice(own.length).replace(/^\?/, "&");
  return `${own}${own.includes("?") ? "&" : "?"}${parameter}${returnTo}`;
}

/** Where the page's address asks to return to; null when that may not be followed. */
export function readReturnAddress(address = location.href): string | null {
  return returnAddress(givenReturnAddress(address));
}

/** The return address as it was given, whole but not checked; "" when there is none. */
export function givenReturnAddress(address = location.href): string {
  const [, text] = split(unfolded(address), RETURN);
  // Some write it encoded, once or more often, and may add to it afterwards. Written as it is, its escapes
  // are its own: a decoded "&" would end a parameter.
  let [head = "", rest = ""] = split(text.replace(RETURN, ""), /[?&#]/);
  while (ENCODED.test(head)) {
    const decoded = decodeEscapes(head.replaceAll("+", " "));
    if (decoded === head) break;
    let more = "";
    [head, more] = split(decoded, /[?&#]/);
    rest = more + rest;
  }
  return head + rest;
}

/** By its beginning, or where the writer has left each "/" as it is, by its query. */
const ENCODED = /^[^/]*%(25|2f|3a|3f)|%(25)*3f[\w-]+%(25)*3d/i;

/**
 * An address that was encoded as a whole on its way hides its parameters in the first item of its query. A "=" alone is
 * part of a name there, such as that of the quiz "E=mc2".
 */
export function unfolded(address: string): string {
  const opened = address.replace(HIDDEN, decodeEscapes);
  return opened === address ? address : unfolded(opened);
}

const HIDDEN = /[?#](?:[^?&#=]*%(?:25)*(?:26|3f))?[\w-]+%(?:25)*3d[^?&#=]*/i;

/** The address up to its return address, whose route and parameters are another page's. */
export function ownPart(address: string): string {
  return split(address, RETURN)[0];
}

/** The route: the first item of the query unless that is a parameter, else the parameter `hash`. */
export function readRoute(address = location.href, skipHash = false): string {
  const own = ownPart(address);
  const hash = skipHash ? undefined : /[?&]hash=([^?&#]*)/.exec(own)?.[1];
  // Behind "?", a fragment is no part of the route: some sign-ins append one.
  const first = /\?([^?&#]*)|#([^?&]*)/.exec(own);
  const route = hash || first?.[1] || first?.[2] || "";
  return !hash && route.includes("=") ? "" : decodeEscapes(route.replaceAll("+", " "));
}

/** The route of a page that may have been encoded several times on its way. */
export const pageRoute = (address: string, skipHash = false): string =>
  unescapeURI(readRoute(unfolded(address), skipHash));

const RETURN = /[?&]ep=/;

function split(text: string, at: RegExp): [before: string, from: string] {
  const index = text.search(at);
  return index < 0 ? [text, ""] : [text.slice(0, index), text.slice(index)];
}

/** As it is, but for the characters that would end or change it: others may read it without decoding. */
export const keepValue = (value: string): string => value.replace(/[%&#+?]/g, encodeURIComponent);

/** The same for a route, which a "=" would make a parameter. */
export const keepRoute = (route: string): string => keepValue(route).replaceAll("=", "%3D");

/** Legible where it can be: "/", ":" and "," mean nothing in a value. */
export function encodeValue(value: string): string {
  return encodeURIComponent(value).replace(/%(2F|3A|2C)/g, decodeURIComponent);
}
