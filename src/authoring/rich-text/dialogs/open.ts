import { draw } from "../../../platform/markup";
import { closeModal, openModal } from "../../../platform/windows/modal";
import type { Editor } from "../editor";
import "./dialogs.css";

/**
 * A dialog over the page that changes the text of an editor. `content` draws it; `redraw` shows a change of what it
 * knows, and `close` gives the caret back to the text.
 */
export function openDialog(
  editor: Editor,
  content: (close: () => void, redraw: () => void) => unknown,
  classes = "small",
): { modal: HTMLElement; redraw(): void } {
  const modal = document.createElement("div");
  modal.className = `reveal-modal rich-text-dialog ${classes}`;
  const close = () => closeModal(modal);
  const redraw = () => draw(content(close, redraw), modal);
  redraw();
  modal.addEventListener("closed", () => {
    modal.remove();
    if (editor.view.isDestroyed) return;
    editor.view.focus();
    editor.isAsking = false;
    // The page couldn't scroll while the dialog was open.
    editor.view.dispatch(editor.view.state.tr.scrollIntoView());
  });
  document.body.append(modal);
  editor.isAsking = true;
  openModal(modal, { closeOnBackgroundClick: false });
  modal.querySelector<HTMLElement>("[autofocus]")?.focus();
  return { modal, redraw };
}
