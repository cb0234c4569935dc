/*
 * Records that an attempt's score was passed on to classes of learning platforms. The attempt
 * itself keeps the ids of those classes, and that list decides whether a class that takes a score
 * once is refused a second one.
 */
import { Hono } from "hono";
import type { ServiceContext } from "../context.ts";
import { envelope, errors, failure, success } from "../replies.ts";
import { groups } from "../samples/groups.ts";
import { attemptAsked } from "./attempt-asked.ts";
import { scoreRecord } from "./records.ts";

/** The learning platform has refused the score; `status` in the reply is the platform's own. */
const platformRefused = 5014;
const alreadyTurnedIn = 5016;

/** Passes scores on to the classes of learning platforms. */
export const platforms = new Hono<ServiceContext>().post("/turnIn/lms/testScore/:attempt", (context) => {
  const attempt = attemptAsked(context);
  if (attempt instanceof Response) return attempt;
  const wanted = (context.var.form.groupIDs ?? "").split(",").filter(Boolean);
  // Groups without a platform and unknown ids drop out silently, as long as one class remains.
  const classes = groups.filter(({ id, platform }) => platform && wanted.includes(String(id)));
  if (classes.length === 0) return failure(context, errors.refused, "There is no such class.");

  const has = (id: number) => attempt.reportedTo.includes(id);
  // One such class stops the whole request, so nothing is recorded for the others either.
  if (classes.some(({ id, takesOnce }) => takesOnce && has(id))) {
    const response = {
      message: "The class has this score already.",
      thirdParty_responseHeader: { status: alreadyTurnedIn },
    };
    return context.json(envelope(platformRefused, response));
  }
  // Classes that have the score already are skipped, so their ids aren't added twice.
  attempt.reportedTo.push(...classes.map(({ id }) => id).filter((id) => !has(id)));
  return success(context, { testScore: scoreRecord(attempt) });
});
