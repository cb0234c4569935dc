import { readdirSync } from "node:fs";
import { sep } from "node:path";
import { serveStatic } from "@hono/node-server/serve-static";
import { Hono } from "hono";
import { notOnPhones } from "../scripts/phone/pages.ts";
import type { ServiceContext } from "./context.ts";
import { refuseStrangeHosts } from "./gate.ts";
import type { LocalService } from "./service.ts";

/**
 * The phone app's pages as its web view has them: each file of the package by its exact name, and nothing else.
 * `missed` gets the addresses of all else, such as one that the service should have been asked for.
 */
export function phonePages(pages: string, service: LocalService, missed: string[]) {
  const files = new Set(
    readdirSync(pages, { recursive: true, encoding: "utf8" })
      .map((file) => `/${file.replaceAll(sep, "/")}`)
      .filter((file) => !notOnPhones.some((name) => `${file}/`.startsWith(`/${name}/`))),
  );
  return new Hono<ServiceContext>()
    .use(refuseStrangeHosts)
    .get("/settings.js", (context) => service.settings(context, true))
    .use(async (context, next) => {
      const { method, path } = context.req;
      if (path === "/" || (files.has(path) && /\.\w+$/.test(path))) return next();
      missed.push(`${method} ${path}`);
      return context.notFound();
    })
    .use(serveStatic({ root: pages }));
}
