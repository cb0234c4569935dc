import { createServer } from "node:http";
import { fileURLToPath } from "node:url";
import type { Plugin } from "vite";
import { pagePath } from "./page-path.ts";

/** Puts the local service behind the development server, so that pages and service share one origin. */
export function localServicePlugin(options?: { allBranches: boolean }): Plugin {
  return {
    name: "local-service",
    async configureServer(server) {
      // Loaded like the pages' own code, not with the configuration: it shares the grading with them.
      const load = (name: string) => server.ssrLoadModule(fileURLToPath(new URL(name, import.meta.url)));
      const { listen } = (await load("server.ts")) as typeof import("./server.ts");
      const { LocalService } = (await load("service.ts")) as typeof import("./service.ts");
      const address = () => {
        const bound = server.httpServer?.address();
        return typeof bound === "object" && bound ? `http://127.0.0.1:${bound.port}` : "";
      };
      let cdnAddress = "";
      const service = new LocalService(address, () => cdnAddress, options);
      const cdn = createServer(service.cdnListener);
      cdnAddress = await listen(cdn);
      cdn.unref();
      server.httpServer?.once("close", () => cdn.close());

      server.middlewares.use((request, response, next) => {
        const path = new URL(request.url ?? "/", "http://localhost").pathname;
        if (service.serves(path)) return service.listener(request, response);
        request.url = pagePath(request.url ?? "/");
        next();
      });
    },
  };
}
