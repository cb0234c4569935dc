import type { MiddlewareHandler } from "hono";
import { getCookie } from "hono/cookie";
import type { ServiceContext } from "./context.ts";
import { sessionCookie } from "./members/session.ts";

const hour = 60 * 60;
const day = 24 * hour;

/** Lifetimes in seconds, by the names that requests give in `expirationAge`. */
const ages: Record<string, number> = {
  nocache: 0,
  "quarter-hourly": hour / 4,
  hourly: hour,
  daily: day,
  weekly: 7 * day,
  biweekly: 14 * day,
  monthly: 30 * day,
  yearly: 365 * day,
};

/** What the CDN host does beside answering: it keeps replies by their address. */
export function cdnCache() {
  const entries = new Map<string, { body: string; expires: number }>();

  /** The header X-Cache says whether a reply was kept ("hit") or fetched ("miss"). */
  const answerFromCache: MiddlewareHandler<ServiceContext> = async (context, next) => {
    const { method, path, url } = context.req;
    if (method !== "GET") return context.text("The cache answers GET alone", 405);

    const owner = path.startsWith("/my/") ? getCookie(context, sessionCookie) : "";
    const key = JSON.stringify([url, getCookie(context, "cdnAPIver"), owner]);
    const kept = entries.get(key);
    // The lifetime is this host's affair: a browser that kept the reply as well would double it.
    const headers = { "Cache-Control": "no-store", "X-Cache": "hit" };
    if (kept && kept.expires > Date.now()) {
      return context.body(kept.body, 200, { ...headers, "Content-Type": "application/json" });
    }

    await next();
    context.header("Cache-Control", "no-store");
    context.header("X-Cache", "miss");
    const age = ages[context.req.query("expirationAge") ?? "nocache"] ?? 0;
    if (age === 0 || !context.res.ok) return;
    const body = await context.res.clone().text();
    if (isSuccess(body)) entries.set(key, { body, expires: Date.now() + age * 1000 });
  };

  return {
    answerFromCache,
    clear: () => entries.clear(),
  };
}

function isSuccess(body: string): boolean {
  try {
    return JSON.parse(body).responseHeader.status === 0;
  } catch {
    return false;
  }
}
