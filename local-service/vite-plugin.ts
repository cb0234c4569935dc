import { createServer } from "node:http";
import type { Plugin } from "vite";
import { listen } from "./server.ts";
import { LocalService } from "./service.ts";

/** Puts the local service behind the development server, so that pages and service share one origin. */
export function localServicePlugin(): Plugin {
  return {
    name: "local-service",
    async configureServer(server) {
      const address = () => {
        const bound = server.httpServer?.address();
        return typeof bound === "object" && bound ? `http://127.0.0.1:${bound.port}` : "";
      };
      let cdnAddress = "";
      const service = new LocalService(address, () => cdnAddress);
      const cdn = createServer(service.cdnListener);
      cdnAddress = await listen(cdn);
      cdn.unref();
      server.httpServer?.once("close", () => cdn.close());

      server.middlewares.use((request, response, next) => {
        const path = new URL(request.url ?? "/", "http://localhost").pathname;
        if (service.serves(path)) return service.listener(request, response);
        // The same pages as part of the web site.
        request.url = request.url?.replace(/^\/assessment(?=\/)/, "");
        next();
      });
    },
  };
}
