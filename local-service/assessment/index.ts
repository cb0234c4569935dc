/*
 * Joins the routers of the assessment service into one, and answers a few calls about the member,
 * the app and messages itself. Apart from the summer routes, the routers are mounted at the root
 * and share one set of paths; Hono tries handlers in the order they were added, so the earlier one
 * comes first where two would match. The calls about a member start with the session and refuse
 * guests.
 */
import { Hono } from "hono";
import type { ServiceContext } from "../context.ts";
import { memberRecord, signedIn } from "../members/session.ts";
import { errors, failure, refuse, success } from "../replies.ts";
import { summer } from "../summer/index.ts";
import { challengeRecord } from "../summer/record.ts";
import { attempts } from "./attempts.ts";
import { authoring } from "./authoring.ts";
import { conceptPractices } from "./concepts.ts";
import { geometryObjects } from "./geometry-objects.ts";
import { platforms } from "./platforms.ts";
import { questionCounts } from "./question-counts.ts";
import { questions } from "./questions.ts";
import { quizzes } from "./quizzes.ts";
import { reviews } from "./reviews.ts";
import { scores } from "./scores.ts";
import { tests } from "./tests.ts";

const supportedBuilds = { current: 251918, min: 251000 };

/** The assessment service, under /assessment/api. */
export const assessment = new Hono<ServiceContext>()
  .get("/get/info/my", (context) => {
    const { season, notifications } = context.var.service;
    const member = signedIn(context);
    if (!member) {
      // With scDates, even the refusal carries the dates of the summer challenge, so a guest's
      // page can have them.
      const dates = context.req.query("scDates") ? { summerChallenge: season.datesOf() } : {};
      return refuse(context, errors.notSignedIn, dates);
    }
    return success(context, {
      member: {
        ...memberRecord(member),
        _id: String(member.id),
        roles: [member.role, ...(member.isMentor ? ["mentor"] : [])],
        isAdmin: member.role === "admin",
        summerChallenge: challengeRecord(context.var.service, member, context.req.query("scInfo")),
        inAppNotification: notifications.of(member).inApp,
      },
    });
  })
  .get("/app/versions", (context) =>
    success(context, { app_version_support: { ios: supportedBuilds, android: supportedBuilds } }),
  )
  // Nothing leaves this machine: what was written stands in the log of requests.
  .post("/send/message/user", (context) => {
    const { service, form } = context.var;
    const member = signedIn(context);
    if (!member) return refuse(context, errors.notSignedIn);
    const receiver = service.members.withId(form.receiverID ?? "");
    // Messages go just from a member to their own students, who are listed by login and not by id.
    const isStudent = receiver && service.season.studentsOf(member).includes(receiver.login);
    // The form's senderID is text, so the member's id is turned into text for the comparison.
    if (!isStudent || !form.msg || form.senderID !== String(member.id)) {
      return failure(context, errors.refused, "This message can't be sent.");
    }
    return success(context);
  })
  .post("/update/settings/member", (context) => {
    const member = signedIn(context);
    if (!member) return refuse(context, errors.notSignedIn);
    // The setting is changed in place on the object that "/get/info/my" reads from. Anything but
    // "true", a missing field included, switches it off.
    context.var.service.notifications.of(member).inApp = context.var.form.inAppNotification === "true";
    return success(context);
  })
  .route("/sc", summer)
  .route("/", attempts)
  .route("/", platforms)
  .route("/", conceptPractices)
  .route("/", questions)
  .route("/", scores)
  .route("/", reviews)
  .route("/", geometryObjects)
  .route("/", quizzes)
  .route("/", questionCounts)
  .route("/", authoring)
  .route("/", tests);
