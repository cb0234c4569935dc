/*
 * Tries cookies on the real `document.cookie`, and the local store with a storage that raises.
 */
import { expect, test, vi } from "vitest";
import { localStore, readCookie, writeCookie } from ".";

test("a cookie is found by its whole name, and ends when it is told to", () => {
  // Written first, so that a search for "auth=" anywhere in the cookies would stop at this one.
  writeCookie("xauth", "other");
  writeCookie("auth", "a=b%20c", { days: 1 });
  expect(readCookie("auth")).toBe("a=b%20c");
  writeCookie("auth", "", { maxAge: 0 });
  expect(readCookie("auth")).toBe("");
});

test("a page whose storage is forbidden reads and keeps nothing, and goes on", () => {
  // The getter itself raises, before any method of the storage can be called.
  const forbidden = vi.spyOn(globalThis, "localStorage", "get").mockImplementation(() => {
    throw new DOMException("forbidden", "SecurityError");
  });
  expect([localStore.available, localStore.get("x"), localStore.names()]).toEqual([false, null, []]);
  expect(localStore.set("x", "1")).toBe(false);
  expect(() => localStore.remove("x")).not.toThrow();
  forbidden.mockRestore();
});
