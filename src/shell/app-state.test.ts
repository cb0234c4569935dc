import { beforeEach, expect, test } from "vitest";
import { localStore } from "../platform/storage";
import { appLocalStorage, clearUserInfo, getUserInfo, setUserInfo } from "./app-state";

// Without the field names of `AppState`, so that the tests can use any.
const state = appLocalStorage as {
  getItem(field: string): unknown;
  setItem(field: string, value: unknown): boolean;
};
beforeEach(() => localStore.remove("davidive_dar_config"));

test.each([
  ["a text", "MAT.ALG", "MAT.ALG"],
  ["a date, as its text", new Date(0), "1970-01-01T00:00:00.000Z"],
  ["a record", { day: 0 }, { day: 0 }],
  ["0", 0, false],
  ["an empty text", "", false],
  ["null", null, false],
  ["nothing", undefined, false],
])("the app state gives back %s", (_, stored, read) => {
  expect(state.getItem("field")).toBe(false);
  expect(state.setItem("other", 1)).toBe(true);
  expect(state.setItem("field", stored)).toBe(true);
  expect(state.getItem("field")).toEqual(read);
  expect(state.getItem("other")).toBe(1);
});

test.each(["not JSON", '"text"', "[1]"])("an entry that is no record (%s) stays as it is", (entry) => {
  localStore.set("davidive_dar_config", entry);
  expect(state.getItem("length")).toBe(false);
  expect(state.setItem("field", 1)).toBe(false);
  expect(localStore.get("davidive_dar_config")).toBe(entry);
});

test("a full storage keeps the earlier state", () => {
  state.setItem("field", "kept");
  expect(state.setItem("field", "x".repeat(6_000_000))).toBe(false);
  expect(state.getItem("field")).toBe("kept");
});

test("signing out forgets the member, but not for analytics", () => {
  setUserInfo({ firstName: "Ada", lastName: "King", id: "77" });
  expect(getUserInfo()).toEqual({ userName: "Ada King", userImage: false, uID: "77" });

  clearUserInfo();
  expect(getUserInfo()).toEqual({ userName: false, userImage: false, uID: false });
  expect(state.getItem("currentUserID")).toBe("77");

  setUserInfo({});
  expect([state.getItem("uID"), state.getItem("currentUserID"), ads_userid]).toEqual([false, 2, 2]);
});
