/*
 * Signs a member in with login and password, and answers with the new session's id beside the
 * member's record.
 */
import { Hono } from "hono";
import type { ServiceContext } from "../context.ts";
import { memberRecord, signIn } from "../members/session.ts";
import { errors, failure, success } from "../replies.ts";

export const password = new Hono<ServiceContext>().post("/login/member", (context) => {
  const { login, token, remember } = context.var.form;
  const member = context.var.service.members.withPassword(login, token);
  if (!member) return failure(context, errors.refused, "Incorrect login or password.");
  // Form values are text, so only the exact word "true" asks for a remembered session.
  const sessionID = signIn(context, member, remember === "true");
  return success(context, { sessionID, ...memberRecord(member) });
});
