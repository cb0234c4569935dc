import type { Context } from "hono";
import type { ServiceContext } from "../context.ts";
import { groups } from "../samples/groups.ts";
import { guestOf, signedIn } from "./session.ts";

/** Whether an attempt is the visitor's own, as a member or as the guest that they were before signing in. */
export function isOwn(context: Context<ServiceContext>, learner: string): boolean {
  return learner === signedIn(context)?.login || learner === guestOf(context);
}

/** A learner's results may be seen by the learner, their teachers, parents and coach. */
export function maySee(context: Context<ServiceContext>, learner: string): boolean {
  const member = signedIn(context);
  const isStudent = groups.some(
    ({ teacher, students }) => teacher === member?.login && students.includes(learner),
  );
  const isCoached = member && context.var.service.season.studentsOf(member).includes(learner);
  return isOwn(context, learner) || isStudent || isCoached || member?.children?.includes(learner) === true;
}
