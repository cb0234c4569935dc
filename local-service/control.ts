import { Hono } from "hono";
import { getCookie } from "hono/cookie";
import { scoreRecord } from "./assessment/records.ts";
import { type PlannedAnswer, type ServiceContext, TEST_BROWSER } from "./context.ts";
import { keepCookie } from "./members/session.ts";
import { wrongInputOf } from "./questions/mistake.ts";
import type { Assignment } from "./samples/assignments.ts";

/** Lets tests inside a page, and a person at the keyboard, control the service over HTTP. */
export const control = new Hono<ServiceContext>()
  .use(async (context, next) => {
    // Any web site that a person has open could send requests to this port.
    const { origin } = context.req.header();
    if (origin && !context.var.service.origins().includes(origin)) return context.text("Not from here", 403);
    await next();
  })
  .get("/received", (context) => {
    const { service } = context.var;
    const path = context.req.query("path");
    return context.json(path ? service.receivedAt(path) : service.received);
  })
  /** What the service holds of an attempt, to compare with what was answered. */
  .get("/attempt/:attempt", (context) => {
    const attempt = context.var.service.attempts.find(context.req.param("attempt"));
    return attempt ? context.json(scoreRecord(attempt)) : context.notFound();
  })
  /** The answer of a learner who knows the question, as its page would send it. */
  .get("/right-answer/:question", (context) => {
    const question = context.var.service.questions.find(context.req.param("question"));
    return question ? context.json({ userInput: question.prepared.rightInput }) : context.notFound();
  })
  /** The answer of a learner who almost knows it. */
  .get("/wrong-answer/:question", (context) => {
    const question = context.var.service.questions.find(context.req.param("question"));
    return question ? context.json({ userInput: wrongInputOf(question) }) : context.notFound();
  })
  .post("/answer-next", async (context) => {
    const { path, ...answer } = await context.req.json<PlannedAnswer & { path: string }>();
    context.var.service.answerNext(path, answer, getCookie(context, TEST_BROWSER));
    return context.json({});
  })
  /** Replaces the sample assignments. */
  .post("/assignments", async (context) => {
    context.var.service.assignments.replace(await context.req.json<Assignment[]>());
    return context.json({});
  })
  /** Which day of the summer challenge today is for a learner, and where they stand; see `SampleChallenge`. */
  .post("/season", async (context) => {
    const { login, now, ...challenge } = await context.req.json();
    if (now !== undefined) context.var.service.season.setClock(now);
    if (login !== undefined) context.var.service.season.place(login, challenge);
    return context.json({});
  })
  /** What the phone's own cookie store does for the app, whose pages can't reach the service's cookies. */
  .post("/cookie", async (context) => {
    const { name, value, days } = await context.req.json<{ name: string; value: string; days?: number }>();
    keepCookie(context, name, value, days ? { maxAge: days * 24 * 60 * 60 } : {});
    return context.json({});
  })
  .post("/reset", (context) => {
    context.var.service.reset();
    return context.json({});
  });
