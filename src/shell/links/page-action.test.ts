import { expect, test, vi } from "vitest";
import { opened } from "../../../tests/setup/opened";
import { redirectAppLaunched } from "./deep-links";
import { doPageAction } from "./page-action";

vi.mock("./deep-links", { spy: true });

test.each([
  ["www/ui/davidivedar/index.html", () => `${location.origin}/ui/davidivedar/index.html`],
  ["https://example.org/a", () => "https://example.org/a"],
  ["javascript:document.title='run'", () => `${location.origin}/javascript:document.title='run'`],
  ["//example.org/a", () => expect.stringMatching(`^${location.origin}/`)],
])("the action %s loads in the web view", (action, address) => {
  doPageAction(action);
  expect(opened).toEqual([address()]);
});

test("a link of the app goes to the app's own handling", () => {
  vi.mocked(redirectAppLaunched).mockReturnValueOnce();
  doPageAction(" zembraapp://assignment?assignmentPage=true");
  expect(redirectAppLaunched).toHaveBeenCalledWith("zembraapp://assignment?assignmentPage=true");
  doPageAction("");
  expect(opened).toEqual([]);
});
