import { type HttpRequest, type RequestSettings, sendRequest } from "../../platform/http";
import { settings as deployment } from "../../platform/settings";
import { readCookie, writeCookie } from "../../platform/storage";
import { ae } from "../ae";
import { baseAddress, isInApp } from "../config";
import { markedForApp } from "../requests/app-marker";

/** How long the CDN may keep a reply; the CDN cache host knows the ages behind the names. */
export type ExpirationAge =
  "nocache" | "quarter-hourly" | "hourly" | "daily" | "weekly" | "biweekly" | "monthly" | "yearly";

export interface CdnRequestSettings extends Omit<RequestSettings, "url" | "data"> {
  /** A path of the service. */
  url?: string;
  data?: Record<string, unknown> | null;
}

/** What differs between the phone app's own pages and the web site's components. */
export interface CdnClient {
  /** A host, or a whole base address; the page's own host when missing. */
  endpoint(): string | undefined;
  version(): string | undefined;
  scheme(): string;
  /** Whether the CDN gets the page's cookies unless the caller says otherwise. */
  withCredentials: boolean;
  /** Hands over the member's id, or nothing for a guest. */
  findMember(found: (id?: string | number) => void, failed: () => void): void;
}

export const davidiveDarClient: CdnClient = {
  endpoint: () => assessment_configs.CDN_CACHE_ENDPOINT,
  version: () => assessment_configs.CDN_API_VERSION,
  scheme: () => (assessment_configs.isApp() ? "https:" : location.protocol),
  withCredentials: false,
  findMember(found, failed) {
    const { member } = ae.services;
    if (member) member.askForMember((known) => found(known?.uID), failed, markedForApp(""));
    else failed();
  },
};

declare global {
  /** The web site's own settings, which its pages load, and its way to ask a visitor to sign in. */
  var vbdweb:
    | { settings?: { cdn_api_cache?: string; cdn_api_version?: string }; alertToSignin?(): void }
    | undefined;
}

export const webSiteClient: CdnClient = {
  endpoint: () => globalThis.vbdweb?.settings?.cdn_api_cache,
  version: () => globalThis.vbdweb?.settings?.cdn_api_version,
  scheme: () => location.protocol,
  withCredentials: true,
  findMember(found, failed) {
    sendRequest({
      url: `${globalThis.AUTH_SERVER_URL ?? ""}/auth/get/info/my`,
      dataType: "json",
      cache: false,
      withCredentials: true,
      // A message in place of the member means that nobody is signed in.
      success: (reply) => (reply?.response?.message ? failed() : found(reply?.response?.id)),
      error: failed,
    });
  },
};

/** Milliseconds. A CDN that is there answers at once, and the service itself can still be asked. */
export const CDN_PATIENCE = 5000;

const versionCookie = "cdnAPIver";

/** One GET of the service, asked of the CDN cache host first and of the service itself when that fails. */
export class CDNCache {
  custom_headers: Record<string, string> = {};
  cacheUserInfoEnabled = false;
  withCredentials: boolean;
  expirationAge: ExpirationAge = "daily";
  xhr: HttpRequest | null = null;
  readonly args: CdnRequestSettings;
  readonly #client: CdnClient;

  constructor(settings: CdnRequestSettings, client: CdnClient = davidiveDarClient) {
    this.#client = client;
    this.withCredentials = client.withCredentials;
    this.checkCDNCookie();
    this.args = { ...settings };
  }

  /** The CDN keys its entries by this cookie, so a new version leaves the old replies behind. */
  checkCDNCookie(): void {
    const version = this.#client.version() || "1234";
    if (readCookie(versionCookie) === version) return;
    writeCookie(versionCookie, version, { days: 1, domain: deployment().SITE_DOMAIN });
  }

  /** Adds a header to the request to the CDN; that to the service itself goes without. */
  addCustomHeader(name: string, value: string): this {
    this.custom_headers[name] = value;
    return this;
  }

  /** Gives each member entries of their own. */
  cacheUserInfo(enabled: boolean): this {
    this.cacheUserInfoEnabled = enabled;
    return this;
  }

  /** The request last sent. Aborting it ends the fetch. */
  getXHR(): HttpRequest | null {
    return this.xhr;
  }

  setExpirationAge(age: ExpirationAge): this {
    this.expirationAge = age;
    return this;
  }

  useSecureCookies(enabled: boolean): this {
    this.withCredentials = enabled;
    return this;
  }

  fetch(): void {
    const { url } = this.args;
    if (!url) return;
    // The CDN serves paths only, not whole addresses; and in the app, the page's own host is the phone.
    if (!url.startsWith("/") || (isInApp() && !this.#client.endpoint())) {
      this.#askService(url);
      return;
    }
    if (this.cacheUserInfoEnabled !== true) {
      this.#askCdn(url, url);
      return;
    }
    const path = url.replace(/\/(vbd|auth|assessment\/api)\//, "/my$&");
    this.#client.findMember(
      (id) => this.#askCdn(url, path, id),
      () => {
        console.log("[CDNCache]: could not find out whose entry to ask for, asking the service");
        this.#askService(url);
      },
    );
  }

  #askCdn(url: string, path: string, member?: string | number): void {
    const data: Record<string, unknown> = { ...this.args.data, expirationAge: this.expirationAge };
    if (member) {
      data.user = member;
      console.log("[CDNCache]: setting the user id cache header", member);
    }
    this.xhr = sendRequest({
      ...this.args,
      url: this.#base() + path,
      data,
      headers: this.custom_headers,
      withCredentials: this.withCredentials,
      cache: true,
      timeout: CDN_PATIENCE,
      hasFallback: true,
      error: (_, textStatus) => {
        if (textStatus === "abort") return;
        console.log("[CDNCache]: Error calling the CDN, falling back to direct server call");
        this.#askService(url);
      },
    });
  }

  /** In the app a path means the service's host, not the page's. */
  #askService(url: string): void {
    this.xhr = sendRequest({
      ...this.args,
      url: url.startsWith("/") ? (globalThis.API_SERVER_URL ?? "") + url : url,
    });
  }

  #base(): string {
    return baseAddress(this.#client.endpoint() || location.host, this.#client.scheme());
  }
}

/** Asks the CDN cache host first, which may keep the reply this long; `perMember`, each has entries of their own. */
export const keptByCdn =
  (age: ExpirationAge, { perMember = false } = {}) =>
  (request: CdnRequestSettings): void =>
    new CDNCache(request).setExpirationAge(age).cacheUserInfo(perMember).useSecureCookies(perMember).fetch();
