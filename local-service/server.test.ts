/*
 * Checks over real connections how the started service treats requests at its edge: who may ask,
 * which paths and bodies it refuses, where it redirects and which headers it adds. One service,
 * started before the first test and closed after the last, answers them all.
 */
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
    // Read at each call, since the address is known only once `beforeAll` has run. The path goes
    // out as it stands; parsed as a URL, "//ui" would turn into a host name.
    const { hostname, port } = new URL(running.address);
    get({ hostname, port, path, headers }, (reply) => {
      // Discards the body, since an unread one would hold up the connection.
      reply.resume();
      answer([reply.statusCode, reply.headers.location]);
    });
  });

test.each([
  ["this machine", {}, 200],
  ["another site's page", { Origin: "https://other.example" }, 403],
])("control requests from %s", async (_, headers, status) => {
  expect(await statusAndPlace("/service-control/received", headers)).toEqual([status, undefined]);
});

test("pages and service answer under this machine's own names alone", async () => {
  const headers = { Host: "other.example" };
  for (const path of ["/login.html", "/auth/get/info/my"]) {
    expect(await statusAndPlace(path, headers)).toEqual([403, undefined]);
  }
});

test.each([
  ["a zero byte", "/%00", 404],
  ["a name that no file can have", `/${"a".repeat(400)}`, 404],
  ["broken JSON", "/vbd/save/appdata/x", 400, "{"],
  ["a body without end", "/vbd/save/appdata/x", 413, "1".repeat(6_000_000)],
])("%s is refused as the asker's fault", async (_, path, status, body?: string) => {
  // Rows without a body go out as GET, the others as POST.
  const reply = await fetch(running.address + path, { ...(body && { method: "POST", body }) });
  expect(reply.status).toBe(status);
});

test("the phone app's pages may send what a browser asks leave for", async () => {
  const { phone, address } = running;
  const headers = { Origin: phone.address, "Access-Control-Request-Headers": "x-requested-with" };
  const reply = await fetch(`${address}/vbd/save/appdata/x`, { method: "OPTIONS", headers });
  expect(reply.headers.get("Access-Control-Allow-Origin")).toBe(phone.address);
  expect(reply.headers.get("Access-Control-Allow-Headers")).toBe("x-requested-with");
});

test("a folder's redirect stays on this host", async () => {
  // The leading slashes shrink to one, as "//ui/" would send the browser to a host named "ui".
  expect(await statusAndPlace("//ui")).toEqual([302, "/ui/"]);
});

test.each([
  ["/assessment/ui/views/test.builder.html?create", "frame-ancestors 'self'"],
  ["/account.settings.html", "frame-ancestors 'self'"],
  ["/assessment/ui/embed.html", null],
])("who may frame %s", async (path, policy) => {
  // The header is missing, hence null, where other sites may frame the page.
  expect((await fetch(running.address + path)).headers.get("Content-Security-Policy")).toBe(policy);
});
