import type { Context } from "hono";
import type { ServiceContext } from "../context.ts";
import { guestOf, signedIn } from "./session.ts";

/**
 * Whoever signs in on the way through a practice goes on with what they did as a guest. `address` is where they
 * return to: other practices may be another guest's of the same device.
 */
export function takeAttemptsAlong(context: Context<ServiceContext>, address: string | null): void {
  const member = signedIn(context);
  const guest = guestOf(context);
  if (!member || !guest || !address) return;
  for (const attempt of context.var.service.attempts.of(guest)) {
    const { id, handle } = attempt.test;
    if (address.includes(id) || address.includes(`/${handle}`)) attempt.learner = member.login;
  }
}
