import { beforeEach, expect, test } from "vitest";
import { answerNext, received } from "../../../tests/setup/service";
import { useResponseCache } from "../../runtime/cache/cache-hooks";
import { util } from "../util/util";
import { checkDataValidation, memberModel } from "./member";

const info = "/auth/get/info/my";
const details = "/vbd/get/detail/my";
useResponseCache();

beforeEach(() => {
  sessionStorage.clear();
  Object.assign(globalThis, { zembra_signed_in: true, ads_userid: "123", vbdweb_role: "student" });
});

test("a member is known by both services, and asked for once a day", async () => {
  const User = memberModel(util);
  const member = new User();
  await answerNext(info, { response: { id: 123, email: "a@example.org", school: { name: "A", city: "B" } } });
  await answerNext(details, { response: { id: 123, email: null, school: { name: "C" } } });
  const before = (await received(info)).length;
  const record = { id: 123, email: "a@example.org", school: { name: "C", city: "B" } };
  await expect(member.fetch()).resolves.toEqual(record);
  expect(member.toJSON()).toEqual(record);

  const [first, second] = await Promise.all([User.getUser(), User.getUser()]);
  expect(second).toBe(first);
  expect([first.isLoggedIn(), first.userInfoDetail?.email]).toEqual([true, "a@example.org"]);
  expect(await received(info)).toHaveLength(before + 1);

  member.deleteUserInfo();
  expect(Object.keys(sessionStorage).filter((name) => name.includes("userInfoData"))).toEqual([]);
});

test("a kept reply counts only for the member who is signed in on the page", () => {
  const reply = { responseHeader: { status: 0 }, response: { id: 123 } };
  expect(checkDataValidation(reply, "cache")).toBe(true);
  globalThis.zembra_signed_in = undefined;
  expect([checkDataValidation(reply, "cache"), checkDataValidation(reply)]).toEqual([false, true]);
  expect([checkDataValidation({}), checkDataValidation(null, "cache")]).toEqual([false, false]);
});

test("a guest is nobody, and has the role that the page names", async () => {
  const User = memberModel(util);
  const message = { status: 1009, response: { message: "Please sign in" } };
  await answerNext(info, message);
  expect((await User.getUser()).isLoggedIn()).toBe(false);
  const nobody = User.createHollowUser();
  expect([nobody.is_student(), new User({ roles: [] }).is_student()]).toEqual([true, false]);
});

test("what the site's components keep of a member comes back", async () => {
  const User = memberModel(util);
  const member = new User({ id: 123 });
  await member.saveData("quiz", { seen: 3 });
  expect(member.toJSON()).toEqual({ id: 123, quiz: { seen: 3 } });
  const later = new User();
  await later.getData("quiz");
  expect(later.get("quiz")).toEqual({ seen: 3 });
  later.setAppData("forums", { unread: 2 });
  await expect.poll(() => later.get("userdata")).toEqual({ unread: 2 });
});
