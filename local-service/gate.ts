import type { MiddlewareHandler } from "hono";
import { bodyLimit } from "hono/body-limit";

/** An attempt of some hundred questions, handed in with all that the device recorded, stays far below. */
const largestBody = 5 * 1024 * 1024;

/** Any site that a person has open could ask this port under a name of its own that it points here. */
export const refuseStrangeHosts: MiddlewareHandler = async (context, next) => {
  const isHere = /^(127\.0\.0\.1|localhost|\[::1\])(:\d+)?$/.test(context.req.header("host") ?? "");
  if (!isHere) return context.text("Not from here", 403);
  await next();
};

export const refuseLargeBodies = bodyLimit({
  maxSize: largestBody,
  onError: (context) => context.text("This is too long", 413),
});
