/*
 * Takes a signed-in member's coach details and mail setting from a form and replies with the
 * member's part in the challenge.
 */
import { Hono } from "hono";
import type { ServiceContext } from "../context.ts";
import { signedIn } from "../members/session.ts";
import { errors, refuse, success } from "../replies.ts";

/** What a member changes of their part in the summer challenge. */
export const summerMembers = new Hono<ServiceContext>().post("/sc/update/member", (context) => {
  const { season } = context.var.service;
  const member = signedIn(context);
  if (!member) return refuse(context, errors.notSignedIn);
  const { coachName, coachEmail, coachType, emails } = context.var.form;
  // A field that was not sent is left out altogether instead of being passed as undefined. Of the
  // texts for emails, only "true" turns it on.
  season.changeCoach(member, {
    ...(coachName !== undefined && { coachName }),
    ...(coachEmail !== undefined && { coachEmail }),
    ...(coachType !== undefined && { coachType }),
    ...(emails !== undefined && { emails: emails === "true" }),
  });
  return success(context, { member: { summerChallenge: season.recordOf(member) } });
});
