import { parseAddress } from "../../platform/address";

type Parameters = Record<string, string>;

/** An address in its parts, which can be changed and put together again. */
export class PageUrl {
  protocol: string;
  host: string;
  hostname: string;
  port: string;
  pathname: string;
  search: string;
  hash: string;
  /** The address as it was given, or as `updateHashParams` has changed it. `url` has all changes. */
  href: string;
  search_params: Parameters;
  hash_params: Parameters;
  readonly path_fragments: string[];

  constructor(address?: string) {
    const parts = parseAddress(address || location.href, location.href);
    this.protocol = parts?.protocol ?? location.protocol;
    this.host = parts?.host ?? "";
    this.hostname = parts?.hostname ?? location.hostname;
    this.port = parts?.port === "0" ? "" : (parts?.port ?? "");
    this.pathname = parts?.pathname ?? "/";
    this.search = parts?.search ?? "";
    this.hash = parts?.hash ?? "";
    this.href = parts?.href ?? "";
    this.search_params = read(this.search.slice(1));
    this.hash_params = read(this.hash.slice(1));
    this.path_fragments = this.pathname.replace(/^\/|\/$/g, "").split("/");
  }

  url(): string {
    const port = this.port && `:${this.port}`;
    return `${this.protocol}//${this.hostname}${port}${begun("/", this.pathname)}${this.search}${this.hash}`;
  }

  updateHashParams(changes?: Parameters): this {
    if (!changes) return this;
    merge(this.hash_params, changes);
    this.hash = `#${write(this.hash_params)}`;
    const query = write(this.search_params);
    this.href = `${this.protocol}//${this.host}${this.pathname}${query && `?${query}`}${this.hash}`;
    return this;
  }

  setHash(text: string): this {
    this.hash = begun("#", text);
    this.hash_params = read(this.hash.slice(1));
    return this;
  }

  updateSearchParams(changes?: Parameters): this {
    if (!changes) return this;
    merge(this.search_params, changes);
    const query = write(this.search_params);
    this.search = query && `?${query}`;
    return this;
  }

  setSearch(text: string): this {
    this.search = begun("?", text);
    this.search_params = read(this.search.slice(1));
    return this;
  }
}

const begun = (mark: string, text: string): string => (text.startsWith(mark) ? text : mark + text);

function read(text: string): Parameters {
  // Without a prototype, a parameter may have any name.
  const parameters: Parameters = Object.create(null);
  for (const piece of text.split("&")) {
    // A value may hold "=", as ids in Base64 do.
    const [name = "", value] = piece.split(/=(.*)/s);
    if (value !== undefined) parameters[decoded(name)] = decoded(value);
  }
  return parameters;
}

/** Addresses may have been encoded several times on their way. */
export function decoded(text: string): string {
  try {
    const next = decodeURIComponent(text);
    return next === text ? text : decoded(next);
  } catch {
    return text;
  }
}

function merge(parameters: Parameters, changes: Parameters): void {
  for (const [name, value] of Object.entries(changes)) {
    if (value !== undefined && value !== null) parameters[name] = value;
  }
}

/** Parameters without a value are left out, so that setting "" removes one. */
const write = (parameters: Parameters): string =>
  Object.entries(parameters)
    .filter(([, value]) => value !== "")
    .map((pair) => pair.map(encodeURIComponent).join("="))
    .join("&");
