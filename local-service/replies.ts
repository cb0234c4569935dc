import type { Context } from "hono";

/** Status codes of the reply envelope that pages tell apart. */
export const errors = {
  notSignedIn: 11009,
  refused: 11001,
  notFound: 14006,
  /** All questions of an adaptive practice were asked. */
  questionsExhausted: 14009,
  /** The content service's own code for a guest. */
  contentNotSignedIn: 1009,
} as const;

/** The form of every reply: status 0 is success, any other an error code. */
export function envelope(status: number, response: unknown) {
  return { responseHeader: { status }, response };
}

export function success(context: Context, response: unknown = {}): Response {
  return context.json(envelope(0, response));
}

export function failure(context: Context, status: number, message: string, more: object = {}): Response {
  return context.json(envelope(status, { message, ...more }));
}
