/*
 * Signs a member out and looks at what the storage still holds: the member's fields have to read
 * as false, and of the response cache just the site's namespace may remain. A second sign-out,
 * with a cache that throws, has to reach its callback all the same.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { phone } from "../../platform/phone";
import { localStore } from "../../platform/storage";
import { sharedCache } from "../../runtime/cache/smart-cache";
import { appLocalStorage, setUserInfo } from "../app-state";
import { logout } from "./session";

const state = appLocalStorage;
const logOut = () => new Promise<void>((done) => logout(done));

beforeEach(() => {
  localStore.remove("davidive_dar_config");
  setUserInfo({ firstName: "Ada", uID: 7 });
  state.setItem("practice-app-view", "dashboard");
  state.setItem("userResponse", '{"response":{"member":{"email":"ada@zembra.example"}}}');
  // logout clears nothing before this callback comes, so the mock calls it at once.
  vi.spyOn(phone.cookies!, "clear").mockImplementation((done) => done());
});

test("whatever becomes of the response cache, signing out goes on and leaves nothing of the member", async () => {
  sharedCache().store("scores", "92%", { namespace: "user" });
  sharedCache().store("subjects", "algebra", { namespace: "site" });
  await logOut();
  const fields = ["userName", "uID", "practice-app-view", "userResponse"] as const;
  expect(fields.map(state.getItem)).toEqual(fields.map(() => false));
  const namespaces = localStore.names().flatMap((name) => /^SC::(\w+)::/.exec(name)?.[1] ?? []);
  expect(new Set(namespaces)).toEqual(new Set(["site"]));

  // forgetReplies calls this inside a promise, which turns the throw into a rejection; that is
  // logged, and the callback still runs.
  vi.spyOn(sharedCache(), "clear_namespace").mockImplementation(() => {
    throw new Error("The storage is broken");
  });
  // There is nothing to compare: without the callback this wait would end in a timeout.
  await logOut();
});
