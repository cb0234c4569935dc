import { get } from "node:http";
import { afterAll, beforeAll, expect, test } from "vitest";
import { type RunningService, startLocalService } from "./server.ts";

let running: RunningService;
beforeAll(async () => {
  running = await startLocalService({ pages: "www" });
});
afterAll(() => running.close());

/** Over a bare connection, since `fetch` sets these headers itself. */
const statusAndPlace = (path: string, headers: Record<string, string> = {}) =>
  new Promise((answer) => {
    const { hostname, port } = new URL(running.address);
    get({ hostname, port, path, headers }, (reply) => {
      reply.resume();
      answer([reply.statusCode, reply.headers.location]);
    });
  });

test.each([
  ["this machine", {}, 200],
  ["another site's page", { Origin: "https://other.example" }, 403],
  ["a name that another site points here", { Host: "other.example" }, 403],
])("control requests from %s", async (_, headers, status) => {
  expect(await statusAndPlace("/service-control/received", headers)).toEqual([status, undefined]);
});

test("a folder's redirect stays on this host", async () => {
  expect(await statusAndPlace("//ui")).toEqual([302, "/ui/"]);
});
