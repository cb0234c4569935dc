/*
 * Opens the download dialogs in a real page and works them by clicks. The stylesheet is loaded
 * because checkVisibility judges by computed style.
 */
import "../../../www/styles/main.css";
import { expect, test, vi } from "vitest";
import { closeModal, closeModalsOnBackgroundClick } from "../../platform/windows/modal";
import { showDownloadModal, showSuccessModal } from "./download-modals";

const find = <E extends HTMLElement>(selector: string) => document.querySelector<E>(selector)!;

test("the answer key is chosen, remembered and handed to the latest caller", () => {
  const [first, second] = [vi.fn(), vi.fn()];
  showDownloadModal({ callBack: first });
  const checked = () => find<HTMLInputElement>(".download-option-form :checked").value;
  expect(checked()).toBe("none");
  // This is the text beside the radio button; its click bubbles to the row, whose handler checks
  // the input.
  find("#download-odd").click();
  closeModal(find("#downloadModalityModal"));
  showDownloadModal({ callBack: second });
  expect(checked()).toBe("odd");
  find(".download-btn").click();
  // The second drawing gave the button the new callBack. That one doesn't close the dialog, so it
  // is still visible.
  expect([first.mock.calls.length, second.mock.calls.length]).toEqual([0, 1]);
  expect(find("#downloadModalityModal").checkVisibility()).toBe(true);
  closeModal(find("#downloadModalityModal"));
});

test("a click beside the answer key's dialog closes it, also where other dialogs stay", () => {
  // With closing by background clicks switched off for the page, only the dialog's own option can
  // close it. The last line switches it on again for later tests.
  closeModalsOnBackgroundClick(false);
  showDownloadModal({ callBack() {} });
  const backdrop = find(".reveal-modal-bg");
  // A scripted click sends no pointer events, so the press is sent separately.
  backdrop.dispatchEvent(new Event("pointerdown"));
  backdrop.click();
  expect(find("#downloadModalityModal").checkVisibility()).toBe(false);
  closeModalsOnBackgroundClick(true);
});

test("the messages of a success are markup, without what could harm", () => {
  showSuccessModal({ msg1: "One", msg2: "one" });
  showSuccessModal({ msg1: "<i>Two</i>", msg2: `<img src="x" onerror="alert(1)">` });
  const modal = find("#successModalityModal");
  expect(modal.querySelector("h3")?.textContent).toBe("Two");
  // The image itself stays; only its onerror attribute is gone.
  expect(modal.querySelector("img")?.outerHTML).toBe(`<img src="x">`);
  find(".ok-btn").click();
  expect(modal.checkVisibility()).toBe(false);
});
