/*
 * Serves diagnostics and spaced reviews, which are both looked up by concept and learner. A
 * concept's test says what can be practised, and the learner's schedule says when; whether a
 * review is due follows from comparing the two times on each request. Where there is simply
 * nothing to offer, the reply is a success with an empty object, not a refusal.
 */
import { Hono } from "hono";
import type { DiagnosticInfo } from "../../src/assessment/attempts/diagnostic.ts";
import type { TestInfo } from "../../src/assessment/attempts/tests.ts";
import type { Difficulty } from "../attempts/reviews.ts";
import type { ServiceContext } from "../context.ts";
import { learnerOf } from "../members/session.ts";
import { errors, refuse, success } from "../replies.ts";
import { concepts } from "../samples/concepts.ts";
import { attemptAsked } from "./attempt-asked.ts";
import { testRecord } from "./records.ts";
import { scheduleOf } from "./scores.ts";

const minute = 60 * 1000;
const day = 24 * 60 * minute;

/** What helps beside a practice: the diagnostic of its prerequisites, and the memory boost some days later. */
export const reviews = new Hono<ServiceContext>()
  .get("/get/info/test/diagnostic/concept/:concept", (context) => {
    const { service } = context.var;
    const encodedID = context.req.param("concept");
    const diagnosticReport = service.diagnostics.reportOf(learnerOf(context), encodedID);
    // A report that the learner already has takes precedence over offering the diagnostic.
    if (diagnosticReport) return success(context, { diagnosticReport } satisfies DiagnosticInfo);
    const test = service.tests.ofConcept(encodedID, "diagnostic practice");
    // The first ID isn't a prerequisite and is left out.
    const prereqs = test?.encodedIDs.slice(1).map((id) => ({ encodedID: id }));
    return success(
      context,
      (test ? { test: { ...testRecord(test), prereqs } } : {}) satisfies DiagnosticInfo,
    );
  })
  .get("/mark/diagnostic/report/:report", (context) => {
    const { report } = context.req.param();
    // False if the report isn't this learner's, which is answered like a missing one.
    const isOwn = context.var.service.diagnostics.view(
      learnerOf(context),
      report,
      context.req.query("viewed") ?? "",
    );
    return isOwn ? success(context) : refuse(context, errors.notFound);
  })
  .get("/get/info/test/:type{spaced practice}/encodedid/:concept", (context) => {
    const test = context.var.service.tests.ofConcept(context.req.param("concept"), "spaced practice");
    if (!test) return refuse(context, errors.notFound);
    return success(context, { test: testRecord(test), ...scheduleOf(context, test) } satisfies TestInfo);
  })
  // A boost is available when the goal is first reached, and later whenever a review is due.
  .get("/get/spacedPractice/prereqs/:concept", (context) => {
    const { service } = context.var;
    const encodedID = context.req.param("concept");
    const test = service.tests.ofConcept(encodedID, "spaced practice");
    const schedule = service.reviews.scheduleOf(learnerOf(context), encodedID);
    // No schedule means that the goal was just reached or the boost never taken, and counts as due
    // at once.
    const isDue = !schedule || Date.parse(schedule.nextTime) <= Date.now();
    return success(context, test && isDue ? { spacedPractice: testRecord(test) } : {});
  })
  .get("/get/spacedPractices/today", (context) => {
    const { service } = context.var;
    const learner = learnerOf(context);
    const { timezone, dayOffset, getAll } = context.req.query();
    // The number of a day on the learner's calendar: what comes due tonight counts as today's.
    const dayOf = (time: number) => Math.floor((time - (Number(timezone) || 0) * minute) / day);
    // The timezone is in minutes as `getTimezoneOffset` gives them, negative east of Greenwich.
    // With -120, 23:00 UTC becomes 01:00 and falls on the next day. A missing or unreadable value
    // counts as 0, that is UTC. `dayOffset` moves the day that is taken as today.
    const shown = dayOf(Date.now()) + (Number(dayOffset) || 0);
    const spacedPractices = concepts.flatMap(({ encodedID, name }) => {
      const test = service.tests.ofConcept(encodedID, "spaced practice");
      const schedule = service.reviews.scheduleOf(learner, encodedID);
      // Only concepts with a review already scheduled for this learner are listed.
      if (!test || !schedule) return [];
      const due = dayOf(Date.parse(schedule.nextTime));
      // Overdue reviews stay in the list; those after the shown day come only with `getAll`.
      if (due > shown && !getAll) return [];
      const practice = { _id: test.id, title: test.title };
      // With both false, the review is overdue.
      const state = { today: due === shown, future: due > shown };
      return [{ practice, ...schedule, attendedConcepts: [{ name }], ...state }];
    });
    return success(context, { spacedPractices });
  })
  .post("/mark/spacedPractice/difficulty/:attempt", (context) => {
    const attempt = attemptAsked(context);
    if (attempt instanceof Response) return attempt;
    // The mark is kept by attempt, so it must be the attempt of the review itself.
    context.var.service.reviews.mark(attempt.id, context.req.query("difficulty") as Difficulty);
    return success(context);
  });
