/*
 * Creates, changes, shows, copies and deletes authored questions. Creating and updating both end
 * in keep, which turns the form into a record, checks its variables and only then stores it.
 * Updating and deleting first go through ownQuestion, which yields either the question or a
 * finished refusal, so callers test for a Response before going on. Reading needs no sign-in;
 * copying needs one, but not ownership.
 */
import { type Context, Hono } from "hono";
import type { AuthoredQuestion } from "../../src/assessment/authored/index.ts";
import type { ServiceContext } from "../context.ts";
import { signedIn } from "../members/session.ts";
import { copyFor, mayChange, newRecord } from "../questions/authored.ts";
import { recordFrom } from "../questions/authored-form.ts";
import { ruleFault } from "../questions/variables/draw.ts";
import { errors, failure, refuse, success } from "../replies.ts";

/** The question builder's side of the service. */
export const authoring = new Hono<ServiceContext>()
  .post("/create/question", (context) => {
    const { service, form } = context.var;
    const member = signedIn(context);
    if (!member) return refuse(context, errors.notSignedIn);
    const { impersonateMemberID: author } = form;
    const owner = author ? service.members.withId(author) : member;
    // An id that belongs to no member gets the same refusal as a member without the right to write
    // for others.
    if (!owner || (owner !== member && member.role !== "admin")) {
      return failure(context, errors.refused, "Only administrators write in another member's name.");
    }
    return keep(context, newRecord(owner));
  })
  .post("/update/question/:question", (context) => {
    const question = ownQuestion(context);
    return question instanceof Response ? question : keep(context, question);
  })
  // The geometry tool asks for its objects by the second address.
  .get("/get/:extent{detail|info}/question/:question", (context) => {
    const question = context.var.service.authored.find(context.req.param("question"));
    return question ? success(context, { question }) : missing(context);
  })
  .post("/copy/question/:question", (context) => {
    const { authored } = context.var.service;
    const member = signedIn(context);
    if (!member) return refuse(context, errors.notSignedIn);
    const question = authored.find(context.req.param("question"));
    if (!question) return missing(context);
    // The copy is made for the member who asks, so ownership of the original isn't checked.
    return success(context, { question: authored.keep(copyFor(member, question)) });
  })
  .post("/delete/question/:question", (context) => {
    const question = ownQuestion(context);
    if (question instanceof Response) return question;
    context.var.service.authored.delete(question._id);
    return success(context);
  });

const missing = (context: Context) =>
  failure(context, errors.notFound, "This question isn't there any more.");

/** Stores the form's fields in the question. Refuses them if its variables can't be worked out for every learner. */
function keep(context: Context<ServiceContext>, question: AuthoredQuestion): Response {
  const { service, form } = context.var;
  let changed: AuthoredQuestion;
  try {
    // Whatever makes recordFrom throw becomes one plain refusal, and nothing has been stored by
    // then.
    changed = recordFrom(form, question);
  } catch {
    return refuse(context, errors.refused);
  }
  // A question without variables is checked as an empty list. A fault goes back as JSON in the
  // message, so the client gets its details.
  const fault = ruleFault(changed.questionVariables ?? []);
  if (fault) return failure(context, errors.variableRule, JSON.stringify(fault));
  return success(context, { question: service.authored.keep(changed) });
}

function ownQuestion(context: Context<ServiceContext>): AuthoredQuestion | Response {
  const member = signedIn(context);
  if (!member) return refuse(context, errors.notSignedIn);
  // A missing question is reported before ownership is looked at, so a deleted one reads as gone
  // rather than as forbidden.
  const question = context.var.service.authored.find(context.req.param("question"));
  if (!question) return missing(context);
  if (mayChange(member, question)) return question;
  return failure(context, errors.refused, "Only its author can change this question.");
}
