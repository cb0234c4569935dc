import { Hono } from "hono";
import type { ServiceContext } from "../context.ts";
import { signedIn } from "../members/session.ts";
import { errors, refuse, success } from "../replies.ts";

/** The question builder's side of the service. */
export const authoring = new Hono<ServiceContext>()
  .post("/create/question", (context) => {
    const { service, form } = context.var;
    if (!signedIn(context)) return refuse(context, errors.notSignedIn);
    return success(context, { question: service.authored.create(form) });
  })
  .post("/update/question/:question", (context) => {
    const { service, form } = context.var;
    if (!signedIn(context)) return refuse(context, errors.notSignedIn);
    const question = service.authored.update(context.req.param("question"), form);
    return question ? success(context, { question }) : refuse(context, errors.notFound);
  })
  .get("/get/detail/question/:question", (context) => {
    const question = context.var.service.authored.find(context.req.param("question"));
    return question ? success(context, { question }) : refuse(context, errors.notFound);
  })
  .post("/copy/question/:question", (context) => {
    if (!signedIn(context)) return refuse(context, errors.notSignedIn);
    const question = context.var.service.authored.copy(context.req.param("question"));
    return question ? success(context, { question }) : refuse(context, errors.notFound);
  })
  .post("/delete/question/:question", (context) => {
    if (!signedIn(context)) return refuse(context, errors.notSignedIn);
    const isGone = context.var.service.authored.delete(context.req.param("question"));
    return isGone ? success(context) : refuse(context, errors.notFound);
  });
