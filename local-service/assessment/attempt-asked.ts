import type { Context } from "hono";
import type { Attempt } from "../attempts/attempt.ts";
import type { ServiceContext } from "../context.ts";
import { isOwn } from "../members/access.ts";
import { errors, failure, refuse } from "../replies.ts";

/** The attempt that the address names, or what to answer to somebody whom it doesn't concern. */
export function attemptAsked(context: Context<ServiceContext>, concerns = isOwn): Attempt | Response {
  const attempt = context.var.service.attempts.find(context.req.param("attempt") ?? "");
  if (!attempt) return failure(context, errors.notFound, "There is no such attempt.");
  // "Not signed in" rather than "not found": the visitor may sign in again as the attempt's learner.
  return concerns(context, attempt.learner) ? attempt : refuse(context, errors.notSignedIn);
}
