import { catchFocus } from "../../../platform/windows/catch-focus";
import { openLayer } from "../../../platform/windows/layers";
import { scrollWindow } from "../../../runtime/frame/frame-size";
import type { Device } from "../../devices";
import { save } from "../saving/actions";
import { state, update } from "../store";
import { firstPreview } from "./state";

/** Learners would get the quiz as it was last stored, so it is stored first. */
export async function previewQuiz(): Promise<void> {
  if ((await save()) === "saved") openPreview();
}

export function openPreview(): void {
  update({ dialog: null, view: "preview", preview: firstPreview });
  openLayer({ isOpen: () => state().view === "preview", goBack: closePreview });
  catchFocus(document.querySelector<HTMLElement>("#takeTestModal h1"));
  window.scrollTo(0, 0);
  scrollWindow();
}

/** The player calls it, too, where it would show a learner the result. */
export function closePreview(): void {
  update({ view: "form", preview: firstPreview });
  catchFocus(document.getElementById("takeTestOption"));
}

export function toggleDevices(): void {
  const isMenuOpen = !state().preview.isMenuOpen;
  update({ preview: { ...state().preview, isMenuOpen } });
  if (isMenuOpen) openLayer({ isOpen: () => state().preview.isMenuOpen, goBack: closeDevices });
}

export function closeDevices(): void {
  if (state().preview.isMenuOpen) update({ preview: { ...state().preview, isMenuOpen: false } });
}

export const chooseDevice = (device: Device): void => update({ preview: { device, isMenuOpen: false } });
