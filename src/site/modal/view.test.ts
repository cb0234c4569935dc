import { afterEach, expect, test, vi } from "vitest";
import { ModalView } from "./view";

afterEach(() => {
  document.body.replaceChildren();
  document.body.className = "";
});

const isOpen = () => document.querySelector(".modal-uikit") !== null;
const tap = (text: string) =>
  [...document.querySelectorAll<HTMLElement>(".button, .close")]
    .find((it) => it.textContent === text)!
    .click();

test("an alert is gone when its callback runs, a question still open", () => {
  const found: unknown[] = [];
  ModalView.alert("Saved", () => found.push(isOpen()), true);
  expect(document.querySelector(".close")).toBeNull();
  tap("OK");
  const given = { id: 7 };
  ModalView.confirm((element) => found.push(isOpen(), element), "Remove it?", "Remove", given);
  document.querySelector<HTMLElement>(".reveal-modal-bg")!.click();
  document.querySelector<HTMLElement>(".modal-uikit-overlay")!.click();
  tap("OK");
  expect(found).toEqual([false, true, given]);
  expect([isOpen(), document.body.className]).toEqual([false, ""]);
});

test("a complaint about a title leads back to all of it", () => {
  document.body.innerHTML = `<input id="title" value="a/b">`;
  ModalView.validateAlert("No slash, please.", "#title");
  tap("Edit Title");
  expect(document.activeElement!.id).toBe("title");
  expect(String(getSelection())).toBe("a/b");
});

test("a dialog shows when it is opened, where it was asked to", () => {
  const [onopen, onclose] = [vi.fn(), vi.fn()];
  const inner = document.createElement("p");
  inner.innerHTML = `Page 1 <a class="close" href="#">Done</a>`;
  const css = { "margin-top": 7, zIndex: 5, lineHeight: 2 };
  // As the document toolkit wraps it.
  const modal = new ModalView({ contentPartial: [inner], css, onopen, onclose });
  expect([isOpen(), onopen.mock.calls.length]).toEqual([false, 0]);
  modal.open();
  expect(modal.body.style).toMatchObject({ marginTop: "7px", zIndex: "5", lineHeight: "2" });
  expect(onopen.mock.contexts[0]).toBe(modal);
  tap("Done");
  expect([isOpen(), onclose.mock.calls.length]).toEqual([false, 1]);

  new ModalView({ calculateTopPosition: "no", showOnOpen: true }).close();
  const tall = new ModalView({ css: { height: "3000px" }, calculateTopPosition: false });
  tall.open();
  expect(tall.body.style.marginTop).toBe("");
  tall.close();

  const own = { className: "film", showOnOpen: false, css: { padding: 5 } };
  const framed = ModalView.iframe("about:blank#page", own);
  expect([...framed.body.classList]).toEqual(expect.arrayContaining(["film", "modal-uikit-framed"]));
  const frame = framed.body.querySelector("iframe")!;
  expect(frame.src).toBe("");
  framed.open();
  expect([frame.src, framed.body.style.padding]).toEqual(["about:blank#page", "5px"]);
  expect(Number.parseFloat(getComputedStyle(framed.body).height)).toBeCloseTo(innerHeight * 0.9, 1);
  framed.close();
});
