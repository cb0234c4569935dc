import type { Context } from "hono";

/** Status codes of the reply envelope that pages tell apart. */
export const errors = {
  notSignedIn: 11009,
  refused: 11001,
  notFound: 14006,
  /** All questions of an adaptive practice were asked. */
  questionsExhausted: 14009,
  noRestart: 14024,
  /** The service wants the learner to look at something else first. */
  practicePaused: 14054,
  attemptsUsedUp: 13026,
  /** A guest has tried enough without signing in. */
  guestAttemptsUsedUp: 13029,
  /** The content service's own code for a guest. */
  contentNotSignedIn: 1009,
  /** The concept is found under another id. */
  conceptMoved: 2063,
  /** No numbers fit the rules of a generated question. */
  variableRule: 16006,
  /** The visitor has sent as many e-mails as they may. */
  emailQuota: 10001,
} as const;

const messages = {
  [errors.notSignedIn]: "You are not signed in.",
  [errors.refused]: "This can't be read.",
  [errors.notFound]: "This practice or quiz is not available.",
  [errors.questionsExhausted]: "There are no more questions.",
  [errors.noRestart]: "This practice can't be restarted again.",
  [errors.practicePaused]: "This practice is paused.",
  [errors.attemptsUsedUp]: "You have used all your attempts.",
  [errors.guestAttemptsUsedUp]: "Sign up to go on practising.",
  [errors.contentNotSignedIn]: "You are not signed in.",
  [errors.conceptMoved]: "This concept has moved.",
  // The question builder reads from it which variable is at fault.
  [errors.variableRule]: JSON.stringify({ variable: "a", error: "No number fits this rule." }),
  [errors.emailQuota]: "You have sent all the e-mails you can send today. Please go on tomorrow.",
};

/** The form of every reply: status 0 is success, any other an error code. */
export function envelope(status: number, response: unknown) {
  return { responseHeader: { status }, response };
}

/** What a record has as undefined is written as null, and what it doesn't have is left out: services do both. */
export function success(context: Context, response: unknown = {}): Response {
  const text = JSON.stringify(envelope(0, response), (_, value) => value ?? null);
  return context.body(text, 200, { "Content-Type": "application/json" });
}

export function failure(context: Context, status: number, message: string, more: object = {}): Response {
  return context.json(envelope(status, { message, ...more }));
}

/** A failure in the service's usual words. */
export function refuse(context: Context, status: keyof typeof messages, more: object = {}): Response {
  return failure(context, status, messages[status], more);
}

/** What a refusal with this status tells; nothing for a status that has no words of its own. */
export function refusal(status: number): { message?: string } {
  return status in messages ? { message: messages[status as keyof typeof messages] } : {};
}
