/*
 * Answers what a member has been assigned: the number of assignments, a filtered page of them, or
 * a single one. Each handler takes the learner's assignments from the store in the service
 * context; the page and the single record then go through recordOf, which joins each stored part
 * with the learner's standing in it. Completeness is worked out from those standings at every
 * request.
 */
import { Hono } from "hono";
import type { AssignmentPage, Assignment as AssignmentRecord } from "../../src/content/assignments.ts";
import type { Assignments } from "../assignments/store.ts";
import type { ServiceContext } from "../context.ts";
import { learnerOf, signedIn } from "../members/session.ts";
import { pageOf } from "../paging.ts";
import { errors, refuse, success } from "../replies.ts";
import type { Assignment } from "../samples/assignments.ts";

/** What a learner was given to do. */
export const assignments = new Hono<ServiceContext>()
  .get("/get/my/counts", (context) => {
    const member = signedIn(context);
    if (!member) return refuse(context, errors.contentNotSignedIn);
    return success(context, { "assignment-count": context.var.service.assignments.of(member.login).length });
  })
  .get("/get/my/assignments", (context) => {
    const member = signedIn(context);
    if (!member) return refuse(context, errors.contentNotSignedIn);
    const { filters = "", sort } = context.req.query();
    // Done and open assignments never share a list: without this text in `filters`, only those
    // with work left are given.
    const wantsCompleted = filters.includes("state,completed");
    const found = context.var.service.assignments
      .of(member.login)
      .map((assignment) => recordOf(context.var.service.assignments, assignment))
      .filter(({ incompleteCount }) => (incompleteCount === 0) === wantsCompleted);
    // Assignments without a date come last.
    if (sort === "due,asc") found.sort((one, other) => (one.due ?? "9").localeCompare(other.due ?? "9"));
    // Pages are cut after filtering and sorting, so the page's details describe the filtered list.
    const { items, ...page } = pageOf(context, found, 10);
    return success(context, { ...page, assignments: items } satisfies AssignmentPage);
  })
  .get("/get/my/assignment/:assignment", (context) => {
    const { service } = context.var;
    // The search stays within the learner's own assignments, so another learner's id ends in
    // notFound. The path gives text, hence the comparison as strings.
    const found = service.assignments
      .of(learnerOf(context))
      .find(({ id }) => String(id) === context.req.param("assignment"));
    if (!found) return refuse(context, errors.notFound);
    return success(context, { assignments: [recordOf(service.assignments, found)] });
  });

function recordOf(
  store: Assignments,
  { id, name, group, due, learner, parts }: Assignment,
): AssignmentRecord {
  // The standing is spread last and wins over a part's field of the same name. `turnedIn` stays
  // out of the reply, though the store still receives the whole part.
  const concepts = parts.map((assigned) => {
    const { turnedIn, ...part } = assigned;
    return { ...part, ...store.standing(learner, assigned) };
  });
  const incompleteCount = concepts.filter(({ status }) => status === "incomplete").length;
  return { assignmentID: id, name, group: { name: group }, due, incompleteCount, concepts };
}
