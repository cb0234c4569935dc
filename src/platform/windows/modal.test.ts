import "../../../www/styles/main.css";
import { beforeEach, expect, test } from "vitest";
import { userEvent } from "vitest/browser";
import { closeModal, openModal } from "./modal";

const page = document.createElement("main");
document.body.append(page);
const find = (selector: string) => page.querySelector<HTMLElement>(selector)!;
const backdrop = () => document.querySelector<HTMLElement>(".reveal-modal-bg")!;
const isDimmed = () => backdrop().checkVisibility({ visibilityProperty: true });

beforeEach(() => {
  for (const open of page.querySelectorAll<HTMLElement>(".reveal-modal")) closeModal(open);
  page.innerHTML = `
    <button id="opener">Open</button>
    <div class="reveal-modal small" id="first">
      <button class="close-reveal-modal" aria-label="Close">+</button>
      <h2>Which answers?</h2><input id="field"><button id="last">OK</button>
    </div>
    <div class="reveal-modal small" id="second"><h2>Sure?</h2><button id="yes">Yes</button></div>
    <button id="behind">Behind</button>`;
  find("#opener").focus();
});

test("an open dialog is named, holds the focus and gives it back", async () => {
  const modal = find("#first");
  const events: string[] = [];
  for (const name of ["open", "opened", "close", "closed"])
    modal.addEventListener(name, () => events.push(`${name} ${modal.classList.contains("open")}`));

  openModal(modal);
  expect(modal.checkVisibility()).toBe(true);
  expect(document.getElementById(modal.getAttribute("aria-labelledby")!)?.textContent).toBe("Which answers?");
  expect(modal.contains(document.activeElement)).toBe(true);

  find("#last").focus();
  await userEvent.tab();
  expect(document.activeElement?.className).toBe("close-reveal-modal");
  await userEvent.tab({ shift: true });
  expect(document.activeElement?.id).toBe("last");
  find("#behind").focus();
  expect(modal.contains(document.activeElement)).toBe(true);

  await userEvent.click(find(".close-reveal-modal"));
  expect(modal.checkVisibility()).toBe(false);
  expect(document.activeElement?.id).toBe("opener");
  expect(events).toEqual(["open false", "opened true", "close true", "closed false"]);
});

test("a second tap on the control that closes a dialog reaches nothing below", async () => {
  openModal(find("#first"));
  const { left, top } = find("#last").getBoundingClientRect();
  find(".close-reveal-modal").click();
  const touched = () => document.elementFromPoint(left + 1, top + 1);
  expect(touched()).toBe(backdrop());
  await expect.poll(touched).not.toBe(backdrop());
});

test("Escape and the backdrop close the topmost dialog only", async () => {
  openModal(find("#first"));
  openModal(find("#second"));
  await userEvent.keyboard("{Escape}");
  expect(find("#second").className).not.toContain("open");
  expect(find("#first").className).toContain("open");
  await userEvent.click(backdrop(), { position: { x: 3, y: 3 } });
  expect(find("#first").className).not.toContain("open");
  await expect.poll(isDimmed).toBe(false);
});

test("a dialog that wants an answer stays", async () => {
  openModal(find("#second"), { closeOnBackgroundClick: false });
  await userEvent.keyboard("{Escape}");
  await userEvent.click(backdrop(), { position: { x: 3, y: 3 } });
  expect(find("#second").checkVisibility()).toBe(true);
});

test("a message above the dialog can take the focus", () => {
  openModal(find("#first"));
  const message = document.createElement("button");
  message.style.cssText = "position: fixed; inset: 0; z-index: 99999";
  page.append(message);
  message.focus();
  expect(document.activeElement).toBe(message);
});

test("a dialog that the page took away doesn't block the next", async () => {
  openModal(find("#first"));
  find("#first").remove();
  openModal(find("#second"));
  await userEvent.keyboard("{Escape}");
  await expect.poll(isDimmed).toBe(false);
});

test("a dialog in a tall frame opens where the host's reader looks", async () => {
  const frame = document.createElement("iframe");
  frame.style.cssText = "display: block; width: 600px; height: 5000px";
  const [sheet, source] = ["../../../www/styles/main.css", "./modal.ts"].map((path) =>
    JSON.stringify(new URL(path, import.meta.url).href),
  );
  frame.srcdoc = `<div class="reveal-modal" style="height: 300px">Here</div>
    <script type="module">
      import ${sheet};
      import { openModal } from ${source};
      openModal(document.querySelector(".reveal-modal"));
    </script>`;
  document.body.append(frame);
  scrollTo(0, 2000);
  await expect.poll(() => frame.contentDocument?.querySelector(".reveal-modal.open")).toBeTruthy();
  const place = () => {
    const dialog = frame.contentDocument!.querySelector(".reveal-modal")!.getBoundingClientRect();
    const top = frame.getBoundingClientRect().top + dialog.top;
    return top >= 0 && top + dialog.height <= innerHeight;
  };
  await expect.poll(place).toBe(true);
  expect(scrollY).toBe(2000);
  frame.remove();
});
