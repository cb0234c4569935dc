import { baseAddress } from "../../runtime/config";

declare global {
  /** The host of the services; missing where that is the page's own. */
  var apihost: string | undefined;
}

const isApp = (): boolean => globalThis.isApp?.() ?? false;

/** What stands before a service's path: in the app its host, on the site nothing. */
const webRoot = (): string => (isApp() && globalThis.webroot_url) || "/";

/** In the app, lets the host's other scripts know the service, too. */
export function nameServiceHost(): void {
  if (isApp() && globalThis.API_SERVER_URL) {
    globalThis.apihost ||= globalThis.API_SERVER_URL.replace(/^https?:\/\//, "");
  }
}

/** The address of a service's path, such as "vbd/group/my"; `secure` is for what only the member may see. */
export const getApiUrl = (path: string, secure = false): string =>
  secure ? `${secureBase()}/${path}` : webRoot() + path;

/** The base address of a host over HTTPS; without a name, that of the services. */
export const secureBase = (host: string = globalThis.apihost || location.host): string =>
  // A developer's own machine has no certificate, but counts as secure for the browser.
  baseAddress(host, location.protocol === "http:" && isSecureContext ? "http:" : "https:");

/** In the app, a path is one of the service, not of the page's own host. */
export const serviceAddress = (url: string): string =>
  isApp() && url.startsWith("/") ? webRoot() + url.slice(1) : url;
