import { beforeEach, expect, test, vi } from "vitest";
import { received } from "../../../tests/setup/service";
import { until } from "../../../tests/setup/until";
import { browserPhone as phone } from "./browser";
import { pretended } from "./pretend-phone";
import { webPage } from "./web-page";

beforeEach(() => pretended.reset());

test("runs each listener once, late ones at once, whoever says that the phone is ready", async () => {
  const early = vi.fn();
  phone.ready(early);
  await until(() => expect(early).toHaveBeenCalled());
  const late = vi.fn();
  phone.ready(late);
  expect(late).toHaveBeenCalledOnce();

  document.dispatchEvent(new Event("deviceready"));
  expect([early, late].map((listener) => listener.mock.calls.length)).toEqual([1, 1]);
});

test("Escape is the back button, unless something on the page took the key", () => {
  const back = vi.fn();
  const stop = phone.on("backbutton", back);
  const press = () =>
    document.body.dispatchEvent(
      new KeyboardEvent("keydown", { key: "Escape", bubbles: true, cancelable: true }),
    );
  document.body.addEventListener("keydown", (event) => event.preventDefault(), { once: true });
  press();
  expect(back).not.toHaveBeenCalled();
  press();
  expect(back).toHaveBeenCalledOnce();
  stop();
  press();
  expect(back).toHaveBeenCalledOnce();
});

test("a lost connection lasts until it returns, and an iPhone can't be closed by its app", () => {
  pretended.fire("offline");
  expect(phone.connectionType()).toBe("none");
  pretended.fire("online");
  expect(phone.connectionType()).toBe("wifi");

  expect(phone.exitApp).not.toBeNull();
  pretended.set({ device: { platform: "iOS", model: "iPhone", version: "17", uuid: "1" } });
  expect(phone.exitApp).toBeNull();
  expect(phone.accounts).toBeNull();
});

test("clearing the cookies ends the service's session too, before anything else happens", async () => {
  const requests = async () => (await received("/auth/logout/member")).length;
  const before = await requests();
  // biome-ignore lint/suspicious/noDocumentCookie: a cookie of the page's own
  document.cookie = "left=over; path=/";
  const done = vi.fn();
  phone.cookies!.clear(done);
  expect(done).toHaveBeenCalledOnce();
  expect(document.cookie).not.toContain("left");
  // Other tests share the service.
  expect(await requests()).toBeGreaterThan(before);
});

test("an opened browser reports what it loads, and its end once", () => {
  vi.spyOn(window, "open").mockReturnValue({ closed: false, close() {} } as Window);
  const heard = vi.fn();
  const browser = phone.openBrowser("https://example.org", "_blank")!;
  browser.on("loadstart", ({ url }) => heard(url));
  browser.on("exit", () => heard("exit"));
  pretended.browse("loadstart", "https://example.org/a");
  pretended.browse("loadstop", "https://example.org/a");
  browser.close();
  browser.close();
  pretended.browse("loadstart", "https://example.org/later");
  expect(heard.mock.calls.flat()).toEqual(["https://example.org/a", "exit"]);

  vi.spyOn(window, "open").mockReturnValue(null);
  expect(phone.openBrowser("https://example.org", "_blank")).toBeNull();
  expect(webPage.openBrowser("https://example.org", "_blank")).toBeNull();
});

test.each([
  ["a page of the app", "www/ui/davidivedar/index.html", "/ui/davidivedar/index.html"],
  ["another host", "//other.example/x", "///other.example/x"],
  ["another host behind a tab", "\t/\\other.example", "///other.example"],
  ["a script", "javascript:alert(1)", "/javascript:alert(1)"],
])("an installed file stays on the app's own origin: %s", (_, given, path) => {
  expect(phone.installedFile(given)).toBe(location.origin + path);
});
