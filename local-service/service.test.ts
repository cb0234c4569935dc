/*
 * Runs the whole service through its HTTP addresses, as a browser would: joining and signing in,
 * the CDN host, tests, events and pictures. The requests share one service and one `cookie`
 * variable, which `ask` sends and renews, so the order of calls within a test decides who is
 * signed in. Before each test both are reset.
 */
import { createDecipheriv } from "node:crypto";
import { afterAll, beforeAll, beforeEach, expect, test } from "vitest";
import { type RunningService, startLocalService } from "./server.ts";
import { sampleKeys } from "./settings.ts";

let running: RunningService;
let cookie = "";

beforeAll(async () => {
  running = await startLocalService();
});
afterAll(() => running.close());
beforeEach(() => {
  cookie = "";
  running.service.reset();
});

/** A request of one browser: it keeps the cookie that it is given. */
async function ask(address: string, form?: Record<string, string>, headers = {}): Promise<Response> {
  // An absolute address overrides the base, so the same helper reaches the CDN host and the
  // targets of redirects. Redirects are left to the caller, who would otherwise miss the cookies
  // set on the way.
  const reply = await fetch(new URL(address, running.address), {
    redirect: "manual",
    headers: { cookie, ...headers },
    ...(form && { method: "POST", body: new URLSearchParams(form) }),
  });
  // Keeps the name and value and drops attributes such as the path; a reply that sets no cookie
  // leaves the former one in place.
  cookie = reply.headers.get("set-cookie")?.split(";")[0] ?? cookie;
  return reply;
}

async function status(address: string): Promise<number> {
  // The status inside the JSON body, which is separate from the HTTP status.
  return (await (await ask(address)).json()).responseHeader.status;
}

test("a new member joins, signs in and signs out", async () => {
  const member = {
    givenName: "Ann",
    surname: "Mary Lee",
    email: "ann@zembra.example",
    token: "abcdefg",
    birthday: "02/28/2001",
    role: "student",
    authType: "zembra",
  };
  // True means that the address is still free; once the member exists, the same question gives
  // false.
  expect(await (await ask("/auth/validate/member/email", { email: member.email })).json()).toBe(true);
  await ask("/auth/create/member", member);
  expect(await (await ask("/auth/validate/member/email", { email: member.email })).json()).toBe(false);
  // Joining alone signs nobody in: the status is the same as after signing out at the end.
  expect(await status("/assessment/api/get/info/my")).toBe(11009);

  const wrong = await ask("/auth/login/member", { login: member.email, token: "abcdefgh" });
  expect((await wrong.json()).response.message).toContain("Incorrect");
  await ask("/auth/login/member", { login: member.email, token: member.token });
  const { response } = await (await ask("/assessment/api/get/info/my")).json();
  expect(response.member).toMatchObject({ firstName: "Ann", lastName: "Mary Lee", roles: ["student"] });

  await ask("/auth/signout");
  expect(await status("/assessment/api/get/info/my")).toBe(11009);
});

// The second has the right form but names a day that doesn't exist, the third has another form,
// and the last lies in the future.
test.each([
  ["03/05/2010", true],
  ["02/30/2010", false],
  ["2010-03-05", false],
  ["01/01/2999", false],
])("birthday %s: %s", async (birthday, valid) => {
  expect(await (await ask("/auth/validate/member/birthday", { birthday })).json()).toBe(valid);
});

test("the Google road ends in an app link that holds the token and a session", async () => {
  const token = "0123456789abcdef".repeat(4);
  const verify = `${running.address}/auth/verify/member/app/google/zembraapp?token=${token}`;
  // Each address is encoded once more when it goes into the next one's query; otherwise `popup`
  // and `token` would end up with the wrong address.
  const google = `${running.address}/auth/login/member/google?returnTo=${encodeURIComponent(verify)}&popup=false`;
  let reply = await ask(`/auth/logout/member?returnTo=${encodeURIComponent(google)}`);
  // Follows the redirects one by one, so that `ask` picks up each cookie, and stops at the page
  // that holds the link.
  while (reply.status === 302) reply = await ask(reply.headers.get("location")!);

  const payload = /zembraapp:\/\/login\?data=([^"]+)/.exec(await reply.text())![1]!;
  // The first 44 characters are base64 for 32 hexadecimal digits, which give the 16 bytes of the
  // initialization vector.
  const vector = Buffer.from(Buffer.from(payload.slice(0, 44), "base64").toString(), "hex");
  const key = Buffer.from(sampleKeys.AUTH_AES_SECRET_KEY, "hex");
  // CFB works as a stream, so `update` already returns all of the text, and Node leaves the
  // padding on it.
  const padded = createDecipheriv("aes-256-cfb", key, vector).update(
    Buffer.from(payload.slice(44), "base64"),
  );
  // The last byte tells how many bytes of padding to cut: a 5 there removes the last five.
  const text = decodeURIComponent(padded.subarray(0, -padded.at(-1)!).toString());
  expect(text.slice(0, 64)).toBe(token);

  // After the 64 characters of the token comes a JSON object, with the cookie's name as key and
  // the session as value.
  const [[name, session]] = Object.entries(JSON.parse(text.slice(64))) as [[string, string]];
  await ask("/auth/signout");
  // Replaces the browser's own cookie, so the status 0 below is owed to the session from the link.
  cookie = `${name}=${session}`;
  expect(await status("/auth/get/info/my")).toBe(0);
});

// Browsers read a backslash after the first slash as another slash, so the last one names a host
// just as the first does.
test.each(["//other.example/x", "https://other.example/", "javascript:alert(1)", "/\\other.example"])(
  "signing out never leads to %s",
  async (address) => {
    const reply = await ask(`/auth/logout/member?returnTo=${encodeURIComponent(address)}`);
    expect(reply.headers.get("location")).toBe("/");
  },
);

test("the CDN host keeps replies by their address, each member's own apart", async () => {
  const cdn = running.service.cdnAddress();
  // The query counts as part of the address: the same one twice gives a miss and then a hit, while
  // `page=2` is a miss again.
  const concept = `${cdn}/vbd/browse/modality/artifact/MAT.ALG.130?expirationAge=daily`;
  const cached = async (address: string) => (await ask(address)).headers.get("x-cache");
  expect([await cached(concept), await cached(concept), await cached(`${concept}&page=2`)]).toEqual([
    "miss",
    "hit",
    "miss",
  ]);

  const mine = `${cdn}/my/auth/get/info/my?expirationAge=daily&user=1001`;
  await ask("/auth/login/member", { login: "ada", token: "fractions" });
  expect([await cached(mine), await cached(mine)]).toEqual(["miss", "hit"]);
  cookie = "";
  // The reply kept for the signed-in member isn't handed to a browser without the session.
  expect(await status(mine)).toBe(11009);
});

test("the CDN host lets our pages alone read it", async () => {
  const allowed = async (origin: string) => {
    const address = `${running.service.cdnAddress()}/vbd/get/minimal/modalities/MAT.ALG.130`;
    return (await ask(address, undefined, { origin })).headers.get("access-control-allow-origin");
  };
  expect(await allowed(running.address)).toBe(running.address);
  expect(await allowed("https://other.example")).toBeNull();
});

test("a practice is found by its id and by its perma", async () => {
  const perma = "/assessment/api/get/info/test/practice/Linear-Equations-practice";
  const { response } = await (await ask(perma)).json();
  expect(response.test).toMatchObject({ encodedIDs: ["MAT.ALG.130"], testType: { name: "practice" } });
  const byId = await (await ask(`/assessment/api/get/info/test/${response.test._id}`)).json();
  // Both ways must lead to the same test, so the whole replies are compared.
  expect(byId.response).toEqual(response);
  expect(await status("/assessment/api/get/info/test/practice/nothing")).not.toBe(0);
});

test("an event without one of its three fields is refused", async () => {
  const event = { eventType: "VDQ_X", clientID: "1001", payload: '{"memberID":2}' };
  expect((await ask("/orvex/record/event", event)).status).toBe(200);
  // Each round empties one field and leaves the other two, so an empty text counts as a missing
  // field.
  for (const field of Object.keys(event)) {
    expect((await ask("/orvex/record/event", { ...event, [field]: "" })).status).toBe(400);
  }
  expect(running.service.receivedAt("/orvex/record/event")[0]?.form).toEqual(event);
});

test("an author's picture comes back byte for byte, and only members store one", async () => {
  // Each byte value once, from 0 to 255: had the picture passed through a text decoding on its
  // way, the bytes from 128 on would come back changed.
  const bytes = Uint8Array.from({ length: 256 }, (_, byte) => byte);
  // Calls `fetch` itself, since `ask` sends only URL-encoded forms, and so has to add the cookie
  // by hand.
  const store = async (type: string) => {
    const body = new FormData();
    body.append("resource", new File([bytes], "a.png", { type }));
    const address = new URL("/vbd/create/resource", running.address);
    return (await fetch(address, { method: "POST", headers: { cookie }, body })).json();
  };
  expect((await store("image/png")).responseHeader.status).toBe(1009);
  await ask("/auth/login/member", { login: "ada", token: "fractions" });
  // Being signed in isn't enough: an SVG is refused for its type, though its bytes are the same.
  expect((await store("image/svg+xml")).responseHeader.status).not.toBe(0);
  const { response } = await store("image/png");
  const stored = await ask(response.uri);
  expect(stored.headers.get("content-type")).toBe("image/png");
  expect(new Uint8Array(await stored.arrayBuffer())).toEqual(bytes);
});
