import { beforeEach, expect, test, vi } from "vitest";
import { fail, reply, sent } from "../../../tests/setup/held-requests";
import type { HttpRequest } from "../../platform/http";
import { localStore } from "../../platform/storage";

let member: typeof import(".")["member"];
beforeEach(async ({ task }) => {
  // What the client holds lasts as long as its page; another address gives each test a client of its own.
  ({ member } = await import(/* @vite-ignore */ `./index.ts?${task.id}`));
});

test("one request answers every caller of the page, the late ones at once", () => {
  const answered: string[] = [];
  const caller = (name: string) => ({ success: () => answered.push(name) });
  member.getMyInfo({ ...caller("first"), data: { scInfo: "SC2017", scDates: "True" } });
  member.getMyInfo({ ...caller("second"), data: { other: "1" } });
  member.getUserInfo(caller("sign-in service"));

  expect(sent.map((request) => request.url.replace(API_SERVER_URL, ""))).toEqual([
    "/assessment/api/get/info/my?scInfo=SC2017&scDates=True&dummy=true",
    "/auth/get/info/my",
  ]);
  reply(sent[0], 0, { member: { uID: "77" } });
  expect(answered).toEqual(["first", "second"]);
  expect(localStore.get("currentUserID")).toBe("77");

  member.getMyInfo(caller("late"));
  expect(answered).toEqual(["first", "second", "late"]);
  expect(sent).toHaveLength(2);

  reply(sent[1], 0, { member: { login: "ada" } });
  expect(answered.at(-1)).toBe("sign-in service");
  expect(localStore.get("currentUserID")).toBe("2");
});

test("a fresh call asks again, and only it hears the new answer", () => {
  const early = vi.fn();
  const fresh = vi.fn();
  const late = vi.fn();
  member.getMyInfo({ success: early });
  reply(sent[0], 0, { member: { uID: "77" } });
  member.getMyInfo({ success: fresh, fresh: true });
  reply(sent[1], 0, { member: { uID: "78" } });
  member.getMyInfo({ success: late });

  expect(early).toHaveBeenCalledTimes(1);
  expect(fresh).toHaveBeenCalledWith({ member: { uID: "78" } });
  expect(late).toHaveBeenCalledWith({ member: { uID: "78" } });
  expect(localStore.get("currentUserID")).toBe("78");
});

test("a guest's failure reaches those who waited; later callers get the same answer without a member", () => {
  localStore.set("currentUserID", "before");
  const guest = { message: "user not logged in" };
  const waiting = { success: vi.fn(), error: vi.fn() };
  const late = { success: vi.fn(), error: vi.fn() };
  member.getMyInfo(waiting);
  reply(sent[0], 11009, guest);
  member.getMyInfo(late);

  expect(waiting.error).toHaveBeenCalledWith(guest);
  expect(waiting.success).not.toHaveBeenCalled();
  expect(late.success).toHaveBeenCalledWith(guest);
  expect(localStore.get("currentUserID")).toBe("before");
});

test("after a lost request the next call's answer reaches everybody who still waits", () => {
  const answered: string[] = [];
  member.getMyInfo({ success: () => answered.push("lost") });
  fail(sent[0], "timeout");
  expect(answered).toEqual([]);

  member.getMyInfo({ success: () => answered.push("next") });
  reply(sent[1], 0, { member: { uID: "77" } });
  expect(answered).toEqual(["lost", "next"]);
});

test("whatever answers in the service's place names nobody, and isn't kept", () => {
  const error = vi.fn();
  member.getMyInfo({ error });
  sent[0]!.success?.(null, "success", {} as HttpRequest);
  expect(error).toHaveBeenCalledWith({});

  member.getMyInfo({});
  expect(sent).toHaveLength(2);
});
