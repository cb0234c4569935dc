/*
 * Checks that the record of installed builds is read from its file and brought up to date before
 * the app goes on, and that the app goes on even when its files fail or are missing.
 */
import { expect, test, vi } from "vitest";
import { phone } from "../../platform/phone";
import { pretended } from "../../platform/phone/pretend-phone";
import { runInstallScripts } from "./install-state";

// The stored build joins `past` only if it differs from the current one: 250000 is added behind
// 240000, while 251918 isn't. Broken JSON or `null` starts with no past.
test.each([
  ["", { current: 251918, past: [] }],
  ['{"current":250000,"past":[240000]}', { current: 251918, past: [240000, 250000] }],
  ['{"current":251918,"past":[240000]}', { current: 251918, past: [240000] }],
  ["{current", { current: 251918, past: [] }],
  ["null", { current: 251918, past: [] }],
])("builds installed so far, from the file %o", (text, state) => {
  pretended.set({ files: { "org.zembra.practice/install_state.nfo": text } });
  const goOn = vi.fn();
  runInstallScripts(goOn);
  expect(update_info).toEqual(state);
  expect(goOn).toHaveBeenCalledExactlyOnceWith();
});

test("the app goes on without its files", () => {
  const line = vi.spyOn(console, "log");
  vi.spyOn(phone.files!, "openDirectory").mockImplementationOnce((_name, _opened, failed) =>
    failed({ code: 10 }),
  );
  const goOn = vi.fn();
  runInstallScripts(goOn);
  expect(line).toHaveBeenCalledWith("Error: QUOTA_EXCEEDED_ERR");
  expect(goOn).toHaveBeenCalledTimes(1);

  vi.spyOn(phone, "files", "get").mockReturnValueOnce(null);
  runInstallScripts(goOn);
  expect(goOn).toHaveBeenCalledTimes(2);
});
