import { announceFailure, type HttpRequest } from "../platform/http";
import { ERROR_CODES } from "../runtime/config";
import { log } from "../runtime/log";
import { type Envelope, leavesItsPath } from "../runtime/requests/envelope";
import { type ReplySettings, RequestFailure } from "../runtime/requests/fetch-reply";
import { type AjaxSettings, ajax, showNetworkError } from "../runtime/requests/requests";
import { lostRequests, setNetworkOffline } from "../runtime/requests/retry";

/** The payload of a refusal. */
export interface Refusal {
  message?: string;
}

/**
 * What a caller gets who tells the error codes apart: the whole envelope. Without a `responseHeader` it is
 * the request itself, which got no reply.
 */
export interface Failure<Payload = Refusal> extends Envelope<Payload> {
  readyState?: number;
  status?: number;
}

/** The callbacks of whoever asks; each may be missing. */
export interface Call<Payload, Failed = Refusal> {
  success?(payload: Payload): void;
  error?(failure: Failed): void;
}

/** A path of the service, and what goes with it. */
export type Question = [path: string, settings: Pick<ReplySettings, "data" | "localCache">];

/** Milliseconds to wait for a save. Longer than usual, since a save that is given up too early may be made twice. */
export const SAVING = 120_000;

type Handler = (reply?: Envelope) => void;

interface Settings extends Omit<AjaxSettings, "url" | "data" | "success"> {
  data?: object;
  success: Handler;
}

/** Sends a request to a path of the service. What fails on the way is the page's to show, without `error`. */
export function request(path: string, settings: Settings, server = API_SERVER_URL): void {
  if (leavesItsPath(path)) {
    settings.success({ responseHeader: { status: ERROR_CODES.TEST_NOT_AVAILABLE }, response: {} });
  } else {
    ajax({ ...settings, url: server + path, data: settings.data as Record<string, unknown> });
  }
}

export function get<Payload>(path: string, call: Call<Payload>, data?: object): void {
  request(path, { data, success: payloadTo(call) });
}

export function post<Payload>(path: string, call: Call<Payload>, data?: object): void {
  request(path, { type: "POST", data, success: payloadTo(call) });
}

/** Where an operation departs from the common way of taking a reply. */
interface Departures<Payload> {
  /** Judges the reply's status; only 0 is success when missing. */
  accepts?(status: unknown): boolean;
  /** Gets the payload in place of the call's `success`. */
  deliver?(payload: Payload, reply: Envelope<Payload>): void;
}

/** Some operations take a reply for a success unless its status is a positive number. */
export const isNoErrorCode = (status: unknown): boolean => !(Number(status) > 0);

/** After these, the same answer would be refused again. Any other trouble may pass. */
const final = new Set<unknown>([
  ERROR_CODES.TEST_NOT_AVAILABLE,
  ERROR_CODES.MAXIMUM_ATTEMPT_REACHED,
  ERROR_CODES.MAXIMUM_TRIAL_ATTEMPT_REACHED,
  ERROR_CODES.VARIABLE_RULE_ERROR,
]);

export const isRefusedForGood = (status: unknown): boolean => final.has(status);

/** Hands the payload of a reply to `success`, or that of a refusal to `error`. */
export function payloadTo<Payload, Sent = Payload>(
  call: Call<Payload, any>,
  departures: Departures<Sent> = {},
): Handler {
  return (reply) => {
    if (!deliver(reply, call, departures)) call.error?.(reply?.response ?? {});
  };
}

/** The same for callers who tell the error codes apart. */
export function payloadOrFailureTo<Payload, Sent = Payload>(
  call: Call<Payload, Failure<any>>,
  departures: Departures<Sent> = {},
): Handler {
  return (reply) => {
    if (!deliver(reply, call, departures)) call.error?.(reply ?? {});
  };
}

function deliver<Sent>(
  reply: Envelope | undefined,
  call: Call<any, any>,
  { accepts = (status) => status === 0, deliver = (payload) => call.success?.(payload) }: Departures<Sent>,
): boolean {
  const accepted = accepts(reply?.responseHeader?.status);
  if (accepted) deliver(reply?.response, reply ?? {});
  return accepted;
}

/** Hands one record of the payload to `success`. A reply without it is a refusal, whatever its status. */
export function partTo<Part, Sent>(call: Call<Part>, part: (payload: Sent) => Part | undefined): Handler {
  return payloadTo(call, {
    deliver(payload: Sent) {
      const found = payload && part(payload);
      if (found) call.success?.(found);
      else call.error?.(payload ?? {});
    },
  });
}

interface Telling {
  /** `error` gets the whole envelope, for callers who tell the error codes apart. */
  envelope?: true;
  /** Takes the place of the page's message when no reply came. */
  lost?(request: HttpRequest): void;
}

/**
 * Tells those who pass callbacks how a request ended. That no reply came they leave to the page. Code inside this
 * source waits for promises; callbacks still come from attempts (src/attempt/, src/checkpoints/quiz/), from
 * `getMyInfo`, and from other people's pages, which call published names.
 */
export async function tell<Payload>(
  reply: Promise<Payload>,
  call: Call<Payload, any>,
  { envelope, lost }: Telling = {},
): Promise<void> {
  const failure = await reply.then(
    (payload) => void call.success?.(payload),
    (failure: unknown) => failure,
  );
  if (!failure) return;
  if (!(failure instanceof RequestFailure)) throw failure;
  const { unanswered, status, response = {} } = failure;
  if (!unanswered) {
    call.error?.(envelope ? { responseHeader: { status }, response } : response);
    return;
  }
  const [request, , textStatus] = unanswered;
  if (lost) lost(request);
  else showNetworkError(request, textStatus);
  announceFailure(...unanswered);
}

/** The named settings of a call that hold a value: one that is false, 0 or empty counts as not given. */
export function given<Settings extends object>(
  call: Settings,
  ...names: (keyof Settings & string)[]
): Record<string, unknown> {
  return Object.fromEntries(names.filter((name) => call[name]).map((name) => [name, call[name]]));
}

/** The named settings of a call that hold a value, sent as "true" whatever that value is. */
export function flags<Settings extends object>(
  call: Settings,
  ...names: (keyof Settings & string)[]
): Record<string, true> {
  return Object.fromEntries(names.filter((name) => call[name]).map((name) => [name, true as const]));
}

/** A call that can be repeated after its request was lost. */
export interface RepeatableCall {
  /** The request is lost, and the retry slot holds it. */
  networkIssue?(): void;
}

/**
 * Puts a lost call into the retry slot, in place of any earlier one. Its `success` and `error` haven't run:
 * they belong to the repeated request.
 */
export function keepForRetry<Lost extends RepeatableCall>(call: Lost, operation: (call: Lost) => void): void {
  setNetworkOffline(true);
  lostRequests.queue = { param: call, retryCallback: () => operation(lostRequests.queue.param) };
  call.networkIssue?.();
}

/** For requests whose failure nobody needs to hear of. */
export function logFailure(failed: HttpRequest): void {
  log("API response error: ");
  log(failed);
}
