/*
 * Answers the requests about a learner's part in the summer challenge: joining, choosing subjects
 * and a coach, the day's cards and the reports. The learner is either the signed-in member or,
 * through learnerAsked, a student whom the request names. Handlers read and change the part that
 * partOf hands out; it is the stored object itself, so an assignment to it is already the whole
 * update. Cards are dealt when they are asked for, before the reply is put together from them.
 */
import { type Context, Hono } from "hono";
import { LAST_SUMMER } from "../../src/assessment/member/season.ts";
import type { SummerDayCards } from "../../src/content/summer.ts";
import type { ServiceContext } from "../context.ts";
import { maySee } from "../members/access.ts";
import { memberRecord, signedIn } from "../members/session.ts";
import { errors, failure, refuse, success } from "../replies.ts";
import { findConcept } from "../samples/concepts.ts";
import type { Member } from "../samples/members.ts";
import { cardsOn, changeCard, dealCards, isGoalReached } from "./cards.ts";
import { challengeRecord } from "./record.ts";
import { finalReport, studentsWeek, weeksReport } from "./reports.ts";

/** The summer challenge, under /assessment/api/sc. */
export const summer = new Hono<ServiceContext>()
  .post("/enroll/member", (context) => {
    const { season } = context.var.service;
    const member = signedIn(context);
    if (!member) return refuse(context, errors.notSignedIn);
    // For a login without a part, partOf stores an empty one and returns it, so there is no
    // missing part to handle here.
    const part = season.partOf(member);
    // Joining again keeps the first day. Days count from 1, so a stored day is never mistaken for
    // a missing one.
    if (part.enrolledDay) return success(context, { message: "You have already joined Korvella." });
    // Before and after the challenge dayOf has no number, and the member counts as enrolled from
    // day 1. Whoever joins on day 5 gets 5.
    part.enrolledDay = season.dayOf(part) ?? 1;
    return success(context, {
      member: { ...memberRecord(member), summerChallenge: challengeRecord(context.var.service, member) },
    });
  })
  .post("/update/member", (context) => {
    const { service, form } = context.var;
    const member = signedIn(context);
    if (!member) return refuse(context, errors.notSignedIn);
    // The values are texts, and a field that was not sent is undefined.
    const { branches, coachName, coachEmail, coachType, emails, notification } = form;
    // Only fields that were sent are written; the others keep their values. An empty text for
    // branches splits into one empty entry, which the filter drops, so a member can give up all
    // subjects. The order of the ids is kept, since cardsOn sorts the cards by it.
    Object.assign(service.season.partOf(member), {
      ...(branches !== undefined && { branches: branches.split(",").filter(Boolean) }),
      ...(coachName !== undefined && { coachName }),
      ...(coachEmail !== undefined && { coachEmail }),
      ...(coachType !== undefined && { coachType }),
      ...(emails !== undefined && { emails: emails === "true" }),
      ...(notification !== undefined && { notification: notification === "true" }),
    });
    // Built after the assignment, so that the reply already has the new choice.
    return success(context, { member: { summerChallenge: challengeRecord(service, member) } });
  })
  .get("/get/concepts/today", (context) => dayCards(context, 0))
  .get("/get/concepts/pastday/:daysAgo", (context) => dayCards(context, Number(context.req.param("daysAgo"))))
  .get("/change/concept/:branch", (context) => {
    const { service } = context.var;
    const member = signedIn(context);
    if (!member) return refuse(context, errors.notSignedIn);
    // Undefined outside the challenge's days. changeCard takes a day for granted, so the check
    // below has to come first.
    const today = service.season.dayOf(service.season.partOf(member));
    const concept = findConcept(context.req.query("encodedID") ?? "");
    const branch = context.req.param("branch");
    // The concept must belong to the subject in the path, as the reply is looked up under that
    // subject. It needs a practice too, because cardsOn reads the practice's questions without a
    // check.
    if (!today || !concept?.hasPractice || concept.branch.id !== branch) {
      return failure(context, errors.notFound, "This concept can't be practiced today.");
    }
    // Takes today's card of the same subject away before the new one is added, so the subject
    // keeps a single card for the day.
    changeCard(service, member, concept);
    // The record's keys are subject ids. The card was dealt just now, which is why it can be taken
    // as present below.
    const { [branch]: card } = cardsOn(service, member, today);
    return success(context, { tests: { [branch]: card! } } satisfies SummerDayCards);
  })
  .get("/get/info/member", (context) => {
    const { members, season } = context.var.service;
    const student = members.withId(context.req.query("stu") ?? "");
    if (!student) return failure(context, errors.notFound, "We can't find this student.");
    const { coach, coachName, coachEmail } = season.partOf(student);
    return success(context, {
      member: {
        firstName: student.firstName,
        email: student.email,
        summerChallenge: { coachName, coachEmail, ...(coach && { coach: { _id: String(coach) } }) },
      },
    });
  })
  .get("/add/coach", (context) => {
    const { members, season } = context.var.service;
    const member = signedIn(context);
    if (!member) return refuse(context, errors.notSignedIn);
    const student = members.withId(context.req.query("stu") ?? "");
    if (!student) return failure(context, errors.notFound, "We can't find this student.");
    const part = season.partOf(student);
    // Compares the objects themselves, so it relies on both lookups giving the same object for a
    // member.
    if (student === member) return failure(context, errors.refused, "You cannot be a coach of yourself.");
    // The present coach may ask again and succeeds without a change; anyone else is turned down
    // while there is a coach.
    if (part.coach && part.coach !== member.id) {
      return failure(context, errors.refused, "This student already has a coach.");
    }
    part.coach = member.id;
    return success(context);
  })
  .get("/get/reports/week", (context) => {
    const student = learnerAsked(context);
    // Tells the two reasons for a missing student apart: without a sign-in the request is refused,
    // while a signed-in member who may not see the student learns of the other coach.
    if (!signedIn(context)) return refuse(context, errors.notSignedIn);
    if (!student) return failure(context, errors.refused, "This student has another coach now.");
    return success(context, studentsWeek(context.var.service, student));
  })
  .get("/get/reports/all", (context) => {
    const member = learnerAsked(context);
    if (!member) return refuse(context, errors.notSignedIn);
    return success(context, weeksReport(context.var.service, member));
  })
  .get("/get/reports/summary", (context) => {
    const { service } = context.var;
    const member = learnerAsked(context);
    if (!member) return refuse(context, errors.notSignedIn);
    // In the app, a second "?" with more parameters follows the value.
    const isLastYear = context.req.query("attemptType")?.startsWith(LAST_SUMMER);
    // Without an attemptType the report is this summer's. For a learner who did not take part last
    // year, lastYear is undefined.
    return success(
      context,
      isLastYear ? { summerChallenge: service.season.partOf(member).lastYear } : finalReport(service, member),
    );
  })
  // There is no message of the day.
  .get("/get/message/daily", (context) => success(context));

/**
 * Gives the cards of today for 0, or of the day that many days back.
 */
function dayCards(context: Context<ServiceContext>, daysAgo: number): Response {
  const { service } = context.var;
  const member = learnerAsked(context);
  if (!member) return refuse(context, errors.notSignedIn);
  const part = service.season.partOf(member);
  const today = service.season.dayOf(part);
  // Nothing is dealt to a learner who has not joined, nor on a day outside the challenge.
  if (!today || !part.enrolledDay) {
    return failure(context, errors.notFound, "There is no Korvella for you today.");
  }
  // Must come before cardsOn, or the first request of a day would find no cards. Asking again adds
  // none, since a subject with a card for today is passed over. Today's cards are dealt even if
  // the request is for a past day.
  dealCards(service, member);
  // On day 13, one day ago is day 12. A day without cards gives an empty record, which doesn't
  // count as a reached goal.
  const challengeDay = today - daysAgo;
  const tests = cardsOn(service, member, challengeDay);
  return success(context, {
    challengeDay,
    enrolledDay: part.enrolledDay,
    reachedGoal: isGoalReached(tests),
    member: { ...memberRecord(member), summerChallenge: challengeRecord(service, member) },
    tests,
  } satisfies SummerDayCards);
}

/** The member, or the student of theirs whom the request names. */
function learnerAsked(context: Context<ServiceContext>): Member | undefined {
  const id = context.req.query("studentID");
  if (!id) return signedIn(context);
  const student = context.var.service.members.withId(id);
  // An unknown id and a student whom the caller may not see both end as undefined, so callers
  // can't tell them apart.
  return student && maySee(context, student.login) ? student : undefined;
}
