/*
 * Answers an analytics client with a fixed place for the visitor, and checks posted events, one or
 * a list, before acknowledging them. Both posts read their fields from the form in the context and
 * share one test for the JSON text.
 */
import { Hono } from "hono";
import type { ServiceContext } from "./context.ts";
import { success } from "./replies.ts";

/** The analytics event service, under /orvex. It stores nothing: what it received can be asked for. */
export const analytics = new Hono<ServiceContext>()
  .get("/get/location/ip", (context) =>
    success(context, { ip_info: { country: "US", region: "CA", city: "Palo Alto" } }),
  )
  .post("/record/event", (context) => {
    const { eventType, clientID, payload } = context.var.form;
    if (!eventType || !clientID || !isJson(payload, "{")) {
      return context.text("An event needs eventType, clientID and a payload of JSON", 400);
    }
    return success(context);
  })
  .post("/record/event/bulk", (context) => {
    const { clientID, events } = context.var.form;
    if (!clientID || !isJson(events, "[")) return context.text("Events need clientID and a JSON list", 400);
    return success(context);
  });

function isJson(text: string | undefined, opening: "{" | "["): boolean {
  try {
    JSON.parse(text ?? "");
    // Valid JSON of the other kind fails too: {"a":1} parses, but gives false where "[" is wanted.
    return text!.trimStart().startsWith(opening);
  } catch {
    return false;
  }
}
