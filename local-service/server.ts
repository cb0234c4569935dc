import { readFileSync, statSync } from "node:fs";
import { createServer, type Server } from "node:http";
import type { AddressInfo } from "node:net";
import { join } from "node:path";
import { serveStatic } from "@hono/node-server/serve-static";
import { pagePath } from "./page-path.ts";
import { phonePages } from "./phone.ts";
import { LocalService, listenerOf } from "./service.ts";
import { missingPage } from "./site/pages.ts";

/** Where a member changes what is theirs: a foreign page that framed one could lead their taps. */
const forOwnFrames = /\/(account\.settings|question\.builder|test\.(builder|home))\.html$/;

export interface RunningService {
  service: LocalService;
  address: string;
  /** The phone app's pages on an origin of their own, as on a phone, and the requests for what isn't there. */
  phone: { address: string; missed: string[] };
  close(): Promise<void>;
}

/** Serves the built pages and the service: the phone app at "/", the pages of the web site at "/assessment/". */
export async function startLocalService({
  port = 0,
  pages = "dist",
  allBranches = false,
} = {}): Promise<RunningService> {
  let address = "";
  let cdnAddress = "";
  const phone: RunningService["phone"] = { address: "", missed: [] };
  const service = new LocalService(
    () => address,
    () => cdnAddress,
    { allBranches, phoneAddress: () => phone.address },
  );
  service.app.use("/*", async (context, next) => {
    // Pages name their files relative to their folder, so a folder's address ends in a slash.
    const { path, url } = context.req;
    if (isFolder(join(pages, pagePath(path))) && !path.endsWith("/")) {
      // Two slashes at the start would name another host.
      return context.redirect(`${path.replace(/^\/+/, "/")}/${new URL(url).search}`);
    }
    await next();
    // These files can be kept for ever, since their names change with their content.
    if (path.includes("/assets/") && context.res.ok) {
      context.header("Cache-Control", "max-age=31536000, immutable");
    }
    if (forOwnFrames.test(path)) context.header("Content-Security-Policy", "frame-ancestors 'self'");
  });
  service.app.get("/assessment/ui/browse/practice/*", (context) => {
    const page = readFileSync(join(pages, pagePath(context.req.path)), "utf8");
    return context.html(page.replace("@@CANONICAL_URL@@", () => address + new URL(context.req.url).pathname));
  });
  service.app.use("/*", serveStatic({ root: pages, rewriteRequestPath: pagePath }));
  service.app.notFound((context) => context.html(missingPage(), 404));

  const server = createServer(service.listener);
  address = await listen(server, port);
  const cdn = createServer(service.cdnListener);
  cdnAddress = await listen(cdn);
  const phoneServer = createServer(listenerOf(phonePages(pages, service, phone.missed)));
  // Under another name than the service, so that the browser takes the two for different sites.
  phone.address = (await listen(phoneServer)).replace("127.0.0.1", "localhost");
  return {
    service,
    address,
    phone,
    close: async () => {
      await Promise.all([server, cdn, phoneServer].map(close));
    },
  };
}

/** A path that no file can have, with a zero byte or a name of any length, makes the file system throw. */
function isFolder(path: string): boolean {
  try {
    return statSync(path).isDirectory();
  } catch {
    return false;
  }
}

/** Opens a port of this machine alone, any free one when none is given. */
export function listen(server: Server, port = 0): Promise<string> {
  return new Promise((resolve, reject) => {
    server.once("error", reject);
    server.listen(port, "127.0.0.1", () =>
      resolve(`http://127.0.0.1:${(server.address() as AddressInfo).port}`),
    );
  });
}

function close(server: Server): Promise<void> {
  return new Promise((closed) => {
    server.close(() => closed());
    server.closeAllConnections();
  });
}
