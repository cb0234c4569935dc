import { addPreFilter, type RequestSettings } from "../../src/platform/http";

/** Answers every request of the page at once: with what `replyTo` gives for it, and with a failure for nothing. */
export function answerRequests(replyTo: (request: RequestSettings) => unknown): void {
  addPreFilter((settings, _, request) => {
    request.abort();
    const reply = replyTo(settings) ?? null;
    if (reply === null) settings.error?.(request, "error", "");
    else settings.success?.(reply, "success", request);
  });
}

/** Finds a request's reply by a part of its address. */
export function replyIn(replies: Record<string, unknown>, url: string): unknown {
  return Object.entries(replies).find(([part]) => url.includes(part))?.[1];
}
