import { html } from "../platform/markup";
import { closeModal, openModal } from "../platform/windows/modal";

/**
 * A dialog of a screen. Whether it is open stands in the screen's state alone: `open` names the one that is. The
 * phone's back button and Escape press its control that is marked `data-way-back`. After each drawing, the screen
 * calls `arrangeDialogs`.
 */
export function dialog<Id extends string>(
  id: NoInfer<Id>,
  open: Id | null,
  content: unknown,
  { size = "small", classes = "" }: { size?: "small" | "medium" | "large"; classes?: string } = {},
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
