import { Hono } from "hono";
import type { ServiceContext } from "../context.ts";
import { learnerOf } from "../members/session.ts";
import { success } from "../replies.ts";

/** What the web site's components keep of a member, each value under a key; the key is the whole query. */
export const userData = new Hono<ServiceContext>()
  .post("/save/userdata/vbdweb", (context) => {
    const { key, value } = JSON.parse(context.var.form.userdata ?? "{}");
    context.var.service.appData.set(learnerOf(context), `userdata ${key}`, value);
    return success(context, { [key]: value });
  })
  .get("/get/userdata/vbdweb", (context) => {
    const key = decodeURIComponent(new URL(context.req.url).search.slice(1).split("&", 1)[0]!);
    const value = context.var.service.appData.get(learnerOf(context), `userdata ${key}`);
    return success(context, value === undefined ? {} : { [key]: value });
  });
