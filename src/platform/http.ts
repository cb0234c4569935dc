import { withoutNulls } from "./without-nulls";

/**
 * The pages' one way to send a request. It stands on XMLHttpRequest, since a few requests must be
 * synchronous, and reports through callbacks in a fixed order: `beforeSend`, then `success` or `error`,
 * then `complete`.
 */
export type TextStatus = "success" | "notmodified" | "timeout" | "error" | "abort" | "parsererror";

/** The request as callbacks see it: the outcome so far, and a way to stop it. */
export interface HttpRequest {
  readonly readyState: number;
  readonly status: number;
  readonly statusText: string;
  readonly responseText: string;
  getResponseHeader(name: string): string | null;
  /** Before sending: the request never leaves and no callback runs. Afterwards it fails with "abort". */
  abort(): void;
}

export type QueryData = Record<string, unknown> | string | null;

export interface RequestSettings {
  url: string;
  /** The method; GET when missing. */
  type?: string;
  /** How the reply is handed over; a text when missing. */
  dataType?: "json" | "text" | "html" | "xml";
  /** Hands a JSON reply over as it was sent, with null in it: for other people's code. */
  asSent?: boolean;
  async?: boolean;
  /**
   * A record is form-encoded; it travels in the query of a GET and in the body of anything else. `FormData`
   * leaves whole, with its files.
   */
  data?: QueryData | FormData;
  contentType?: string;
  headers?: Record<string, string>;
  /** False adds a time stamp to the address, so that the web view's own cache can't answer. */
  cache?: boolean;
  /** Milliseconds; two minutes when missing. With 0 the request may last. */
  timeout?: number;
  /** Sends the cookies of another origin too. */
  withCredentials?: boolean;
  /** The caller has another way when this request fails, so the page's listeners don't hear of the failure. */
  hasFallback?: boolean;
  beforeSend?(request: HttpRequest): void;
  success?(data: any, textStatus: TextStatus, request: HttpRequest): void;
  error?(request: HttpRequest, textStatus: TextStatus, errorText: string): void;
  complete?(request: HttpRequest, textStatus: TextStatus): void;
}

/** Sees every request before it leaves; may change the settings, or abort the request and answer itself. */
export type PreFilter = (settings: RequestSettings, original: RequestSettings, request: HttpRequest) => void;
export type FailureListener = (
  request: HttpRequest,
  settings: RequestSettings,
  textStatus: TextStatus,
) => void;
/** Whether any request is on its way. */
type ActivityListener = (isBusy: boolean) => void;

/** The time-out, in milliseconds, of a request for which a person waits and can do nothing else. */
export const PATIENCE = 30_000;

const preFilters: PreFilter[] = [];
const failureListeners: FailureListener[] = [];
const activityListeners: ActivityListener[] = [];
let defaults: Partial<RequestSettings> = {};
let inFlight = 0;

export function addPreFilter(filter: PreFilter): void {
  if (!preFilters.includes(filter)) preFilters.push(filter);
}

/** Hears of every request of the page that fails, after the request's own `error`. */
export function onRequestFailure(listener: FailureListener): void {
  if (!failureListeners.includes(listener)) failureListeners.push(listener);
}

/** Hears when the first of several requests leaves, and when the last has ended and its callbacks have run. */
export function onRequestActivity(listener: ActivityListener): void {
  if (!activityListeners.includes(listener)) activityListeners.push(listener);
}

/** Settings for every later request that doesn't bring its own. */
export function setRequestDefaults(changes: Partial<RequestSettings>): void {
  defaults = { ...defaults, ...changes };
}

export function requestsInFlight(): number {
  return inFlight;
}

export function sendRequest(original: RequestSettings): HttpRequest {
  const settings: RequestSettings = { type: "GET", timeout: 120_000, ...defaults, ...withoutGaps(original) };
  // Pre-filters see the data in the form in which it travels.
  if (!(settings.data instanceof FormData)) settings.data = encodeData(settings.data);

  const { request, isCancelled, send } = prepare(settings);
  for (const filter of preFilters) {
    filter(settings, original, request);
    if (isCancelled()) return request;
  }
  settings.beforeSend?.(request);
  if (!isCancelled()) send();
  return request;
}

/** A request that has not left yet. However it ends, its callbacks hear of it once. */
function prepare(settings: RequestSettings) {
  const xhr = new XMLHttpRequest();
  let state: "new" | "sent" | "cancelled" | "done" = "new";
  let failure = "";

  const request: HttpRequest = {
    get readyState() {
      // A request that ended without an answer counts as never begun.
      return state === "done" && xhr.status === 0 ? 0 : xhr.readyState;
    },
    get status() {
      return xhr.status;
    },
    get statusText() {
      return failure || xhr.statusText;
    },
    get responseText() {
      return xhr.responseText;
    },
    getResponseHeader: (name) => xhr.getResponseHeader(name),
    abort() {
      if (state === "new") state = "cancelled";
      else if (state === "sent") xhr.abort();
    },
  };

  function finish(textStatus: TextStatus, report: () => void): void {
    if (state !== "sent") return;
    state = "done";
    inFlight--;
    try {
      report();
    } finally {
      settings.complete?.(request, textStatus);
      if (inFlight === 0) tellActivity(false);
    }
  }

  function fail(textStatus: TextStatus, errorText: string): void {
    failure = textStatus === "error" ? xhr.statusText || textStatus : textStatus;
    finish(textStatus, () => reportFailure(request, settings, textStatus, errorText));
  }

  function receive(): void {
    const accepted = (xhr.status >= 200 && xhr.status < 300) || xhr.status === 304;
    if (!accepted) {
      fail("error", xhr.statusText);
      return;
    }
    let data: unknown;
    try {
      data = readReply(xhr, settings);
    } catch (error) {
      fail("parsererror", String(error));
      return;
    }
    const textStatus = xhr.status === 304 ? "notmodified" : "success";
    finish(textStatus, () => settings.success?.(data, textStatus, request));
  }

  function send(): void {
    xhr.onload = receive;
    xhr.onerror = () => fail("error", "");
    xhr.ontimeout = () => fail("timeout", "timeout");
    xhr.onabort = () => fail("abort", "abort");
    state = "sent";
    inFlight++;
    if (inFlight === 1) tellActivity(true);
    try {
      transmit(xhr, settings);
    } catch (error) {
      // An address that can't be one, or a synchronous request without an answer.
      fail("error", String(error));
    }
  }

  return { request, isCancelled: () => state === "cancelled", send };
}

/** The caller hears of it first, and an error that the caller raises doesn't keep it from the page's listeners. */
function reportFailure(
  request: HttpRequest,
  settings: RequestSettings,
  textStatus: TextStatus,
  errorText: string,
): void {
  try {
    settings.error?.(request, textStatus, errorText);
  } finally {
    if (!settings.hasFallback) announceFailure(request, settings, textStatus);
  }
}

/** Tells the page's listeners. Needed only after a request with `hasFallback` whose fallback has failed, too. */
export const announceFailure: FailureListener = (...failure) => {
  for (const listener of failureListeners) listener(...failure);
};

function tellActivity(isBusy: boolean): void {
  for (const listener of activityListeners) listener(isBusy);
}

/** A setting given as undefined leaves the default in place. */
function withoutGaps(settings: RequestSettings): RequestSettings {
  return Object.fromEntries(
    Object.entries(settings).filter(([, value]) => value !== undefined),
  ) as unknown as RequestSettings;
}

function transmit(xhr: XMLHttpRequest, settings: RequestSettings): void {
  const method = settings.type!.toUpperCase();
  const inQuery = method === "GET" || method === "HEAD";
  const { data } = settings;
  const body = data instanceof FormData ? data : encodeData(data);
  let url = settings.url;
  if (inQuery && typeof body === "string" && body) url = addQuery(url, body);
  if (inQuery && settings.cache === false) url = addQuery(url, `_=${Date.now()}`);

  const synchronous = settings.async === false;
  xhr.open(method, url, !synchronous);
  // The browser refuses a time-out for a request that it waits for.
  if (!synchronous && settings.timeout) xhr.timeout = settings.timeout;
  if (settings.withCredentials) xhr.withCredentials = true;
  const headers = { ...settings.headers };
  // The browser itself names the type of FormData, and with it the boundary of its parts.
  if (!inQuery && body && typeof body === "string") {
    headers["Content-Type"] ??= settings.contentType ?? "application/x-www-form-urlencoded; charset=UTF-8";
  }
  for (const [name, value] of Object.entries(headers)) xhr.setRequestHeader(name, value);
  xhr.send(inQuery ? null : body);
}

function readReply(xhr: XMLHttpRequest, settings: RequestSettings): unknown {
  const { type, dataType } = settings;
  if (type?.toUpperCase() === "HEAD" || xhr.status === 204 || xhr.status === 304) return undefined;
  const text = xhr.responseText;
  if (dataType === "json") return readJson(text, settings);
  if (dataType !== "xml") return text;
  const parsed = new DOMParser().parseFromString(text, "text/xml");
  if (parsed.querySelector("parsererror")) throw new Error("The reply is not XML");
  return parsed;
}

/** Reads a reply. `withoutNulls` says what it loses, unless it is for other people's code. */
export function readJson(text: string, { asSent }: Pick<RequestSettings, "asSent"> = {}): any {
  const reply = JSON.parse(text);
  return asSent ? reply : withoutNulls(reply);
}

function addQuery(url: string, query: string): string {
  // A fragment never travels.
  const address = url.replace(/#.*/s, "");
  return `${address}${address.includes("?") ? "&" : "?"}${query}`;
}

export function encodeData(data: QueryData | undefined): string {
  return typeof data === "string" ? data : formEncode(data ?? {});
}

/** Nested records and lists are written with brackets: `a[b]=1&c[]=2`. */
export function formEncode(record: Record<string, unknown>): string {
  const pairs = new URLSearchParams();
  const add = (name: string, value: unknown): void => {
    if (Array.isArray(value)) {
      value.forEach((item, index) => {
        add(`${name}[${item !== null && typeof item === "object" ? index : ""}]`, item);
      });
    } else if (value !== null && typeof value === "object") {
      for (const [key, item] of Object.entries(value)) add(`${name}[${key}]`, item);
    } else {
      pairs.append(name, String(value ?? ""));
    }
  };
  for (const [name, value] of Object.entries(record)) add(name, value);
  return pairs.toString();
}
