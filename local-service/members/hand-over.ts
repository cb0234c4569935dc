import type { Context } from "hono";
import type { ServiceContext } from "../context.ts";
import { guestOf, signedIn } from "./session.ts";

/**
 * Gives a new member's session the attempts that its visitor made as a guest. Only those at the practice in `address`,
 * to which the visitor returns: any other may be another guest's on the same device.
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
