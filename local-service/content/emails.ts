/*
 * Takes an e-mail as JSON in base64 from the form field `data` and checks it for receivers,
 * subject and text. The store of e-mails gets just the learner and the number of addresses, and
 * its answer decides whether the quota is reached.
 */
import { Hono } from "hono";
import type { Email } from "../../src/content/email.ts";
import type { ServiceContext } from "../context.ts";
import { learnerOf } from "../members/session.ts";
import { errors, failure, refuse, success } from "../replies.ts";

/** What visitors send to their friends and classes. */
export const emails = new Hono<ServiceContext>().post("/send/email", (context) => {
  const given = Buffer.from(context.var.form.data ?? "", "base64").toString("utf8");
  const { receivers = "", groupIDs = "", subject, body } = JSON.parse(given) as Partial<Email>;
  // Blank entries are dropped, so that an empty field does not count: receivers "a,b" without
  // groups join to "a,b," and give 2 addresses.
  const addresses = `${receivers},${groupIDs}`.split(",").filter((entry) => entry.trim() !== "");
  if (addresses.length === 0 || !subject || !body)
    return failure(context, errors.refused, "An e-mail needs receivers, a subject and a text.");
  if (!context.var.service.emails.send(learnerOf(context), addresses.length))
    return refuse(context, errors.emailQuota);
  return success(context);
});
