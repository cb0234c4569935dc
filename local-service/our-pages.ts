import { cors } from "hono/cors";
import type { Stores } from "./context.ts";

/** Lets our pages read replies where they come from another origin than the service, as in the phone app. */
export const allowOurPages = cors({
  origin: (origin, context) => {
    const service: Stores = context.var.service;
    return service.origins().includes(origin) ? origin : null;
  },
  credentials: true,
  exposeHeaders: ["X-Cache"],
});
