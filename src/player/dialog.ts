import { html } from "../platform/markup";
import { closeModal, openModal } from "../platform/modal";
import type { DialogId, DialogsState } from "./dialogs/state";

/**
 * One of the player's dialogs. Whether it is open stands in the state alone. The phone's back button and Escape
 * press its control that is marked `data-way-back`.
 */
export function dialog(
  id: DialogId,
  { open }: DialogsState,
  content: unknown,
  { size = "small", classes = "" } = {},
) {
  return html`<div id=${id} class="reveal-modal ${size} ${classes}" ?data-shown=${open === id}>${content}</div>`;
}

/** Opens and closes the drawn dialogs as the state says. They never close by a click beside them. */
export function arrangeDialogs(page: ParentNode): void {
  for (const modal of page.querySelectorAll<HTMLElement>(".reveal-modal:not([data-shown])"))
    closeModal(modal);
  const shown = page.querySelector<HTMLElement>(".reveal-modal[data-shown]");
  if (shown) openModal(shown, { closeOnBackgroundClick: false });
}
