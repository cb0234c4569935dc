import { Hono } from "hono";
import type { PlannedAnswer, ServiceContext } from "./context.ts";

/** The same over HTTP, for tests that run inside a page and for a person at the keyboard. */
export const control = new Hono<ServiceContext>()
  .use(async (context, next) => {
    // Any site that a person has open could ask this port too, also under a name that it points here.
    const { host, origin } = context.req.header();
    const isHere = /^(127\.0\.0\.1|localhost|\[::1\])(:\d+)?$/.test(host ?? "");
    if (!isHere || (origin && origin !== `http://${host}`)) return context.text("Not from here", 403);
    await next();
  })
  .get("/received", (context) => {
    const { service } = context.var;
    const path = context.req.query("path");
    return context.json(path ? service.receivedAt(path) : service.received);
  })
  .post("/answer-next", async (context) => {
    const { path, ...answer } = await context.req.json<PlannedAnswer & { path: string }>();
    context.var.service.answerNext(path, answer);
    return context.json({});
  })
  .post("/reset", (context) => {
    context.var.service.reset();
    return context.json({});
  });
