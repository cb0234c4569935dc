import { afterEach, expect, test, vi } from "vitest";
import { cordovaPhone as phone } from "./cordova";

afterEach(() => vi.unstubAllGlobals());

test("a change of network is no reconnection, the return after a loss is one", () => {
  const online = vi.fn();
  phone.on("online", online);
  const say = (event: string) => document.dispatchEvent(new Event(event));
  say("online");
  expect(online).not.toHaveBeenCalled();
  say("offline");
  say("online");
  say("online");
  expect(online).toHaveBeenCalledOnce();
});

test("the service's cookies are set so that the app's pages may send them", () => {
  const exec = vi.fn();
  vi.stubGlobal("cordova", { exec });
  const cookie = { url: "https://learn.example.org", name: "session", value: "a=b", days: 15 };
  phone.cookies!.set(cookie, vi.fn(), vi.fn());
  expect(exec.mock.lastCall?.slice(2)).toEqual([
    "PhoneCookies",
    "set",
    [cookie.url, "session=a=b; Path=/; Max-Age=1296000; Secure; SameSite=None"],
  ]);
});

test("a file of the app is read, and a missing one is empty", async () => {
  const directory = { nativeURL: "file:///data/org.zembra.practice/" };
  vi.stubGlobal("requestFileSystem", (_kind: number, _size: number, opened: (files: object) => void) =>
    opened({
      root: { getDirectory: (_: string, __: object, found: (d: object) => void) => found(directory) },
    }),
  );
  vi.stubGlobal(
    "resolveLocalFileSystemURL",
    (address: string, found: (entry: object) => void, failed: () => void) =>
      address === `${directory.nativeURL}state`
        ? found({ file: (read: (file: Blob) => void) => read(new Blob(["{}"])) })
        : failed(),
  );
  const read = (name: string) =>
    new Promise((done, failed) =>
      phone.files!.openDirectory(
        "org.zembra.practice",
        (address) => phone.files!.readText(address + name, done),
        failed,
      ),
    );
  expect(await read("state")).toBe("{}");
  expect(await read("other")).toBe("");
});

test("parts whose plug-in is not installed are missing", () => {
  vi.stubGlobal("cordova", {});
  const { statusBar, browserTab, files, facebook, push, tracker, exitApp } = phone;
  expect([statusBar, browserTab, files, facebook, push, tracker, exitApp]).toEqual(Array(7).fill(null));
});
