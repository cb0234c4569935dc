import { Hono } from "hono";
import type { PlannedAnswer, ServiceContext } from "./service.ts";

/** The same over HTTP, for tests that run inside a page and for a person at the keyboard. */
export const control = new Hono<ServiceContext>()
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
