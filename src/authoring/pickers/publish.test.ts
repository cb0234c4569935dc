import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { publishPickers } from "./publish";

test("a page that knows a picker by its input finds there what was picked", async () => {
  publishPickers();
  document.body.innerHTML = `<input id="grades" placeholder="e.g. 8" data-value='[{"id":"0"},{"id":"8"}]'>`;
  const input = document.querySelector("input")!;
  const callback = vi.fn();
  const Picker = globalThis.autocompleter!.views;
  expect(new Picker().init({ type: "grade" })).toBe(false);
  // As the document toolkit wraps it.
  new Picker().init({ input: [input], type: "grade", callback });
  const chips = () => [...document.querySelectorAll(".chips > li")].map((one) => one.textContent!.trim());
  expect(chips()).toEqual(["Kindergarten", "8"]);
  expect(input.dataset.value).toBe('["0","8"]');

  document.querySelector<HTMLElement>("[aria-label='Remove Kindergarten']")!.click();
  expect([chips(), input.dataset.value, callback.mock.calls.length]).toEqual([["8"], '["8"]', 1]);

  // The page also hears of a grade that was picked before.
  const field = document.querySelector<HTMLInputElement>("#grades_autocomplete")!;
  await userEvent.fill(field, "8");
  field.blur();
  expect([chips(), input.dataset.value, callback.mock.calls.length]).toEqual([["8"], '["8"]', 2]);
});

test("a page shows standards that it has found itself, and one of them is picked", () => {
  publishPickers();
  document.body.innerHTML = `<input id="standards" placeholder="e.g. 8.EE">`;
  const input = document.querySelector("input")!;
  const picker = new globalThis.autocompleter!.views();
  picker.init({ input, type: "standard" });
  picker.render.tooltip({ standards: [{ id: 7, title: "8.EE.C.7", subject: "Math", grades: [] }] });
  document.querySelector<HTMLElement>("[role=option]")!.click();
  expect(input.dataset.value).toBe('["7"]');
});
