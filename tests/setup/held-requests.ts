import { beforeEach } from "vitest";
import {
  addPreFilter,
  type HttpRequest,
  type RequestSettings,
  type TextStatus,
} from "../../src/platform/http";

/** Every request is held here and none leaves, so that a test decides when and how it ends. */
export const sent: RequestSettings[] = [];
addPreFilter((settings, _, request) => {
  sent.push(settings);
  request.abort();
});

beforeEach(() => {
  sent.length = 0;
});

/** "POST /path?query body", without the service's host. */
export function line({ type = "GET", url, data }: RequestSettings): string {
  return [type, url.replace(location.origin, ""), data && decodeURIComponent(String(data))]
    .filter(Boolean)
    .join(" ");
}

export function reply(
  request: RequestSettings | undefined,
  status: number | undefined,
  response: unknown = {},
): void {
  request!.success?.({ responseHeader: { status }, response }, "success", {} as HttpRequest);
  request!.complete?.({} as HttpRequest, "success");
}

const failures = {
  timeout: [0, 0, "timeout"],
  dropped: [0, 0, "abort"],
  503: [4, 503, "error"],
  500: [4, 500, "error"],
} satisfies Record<string, [readyState: number, status: number, textStatus: TextStatus]>;

export function fail(request: RequestSettings | undefined, kind: keyof typeof failures): HttpRequest {
  const [readyState, status, textStatus] = failures[kind];
  const failed = { readyState, status } as HttpRequest;
  request!.error?.(failed, textStatus, "");
  request!.complete?.(failed, textStatus);
  return failed;
}

/** The callbacks of a caller who writes down, in their order, which ran and with what. */
export function caller() {
  const heard: [callback: string, given?: unknown][] = [];
  const hear = (name: string) => (given?: unknown) =>
    void heard.push(given === undefined ? [name] : [name, given]);
  const callbacks = { success: hear("success"), error: hear("error"), networkIssue: hear("networkIssue") };
  return { heard, callbacks };
}
