/*
 * Builds a modal outside any screen's state, and turns its two buttons and its closing into one
 * promised boolean.
 */
import { draw, html } from "../platform/markup";
import { closeModal, openModal } from "../platform/windows/modal";
import "./confirm-choice.css";

interface Choice {
  /** The question. */
  text: string;
  yes?: string;
  no?: string;
}

/** Asks a question with two answers over the page. Whoever goes back has said no. */
export function confirmChoice({ text, yes = "OK", no = "Cancel" }: Choice): Promise<boolean> {
  return new Promise((resolve) => {
    const modal = document.createElement("div");
    modal.className = "reveal-modal small choice-dialog";
    const answer = (isYes: boolean) => () => {
      // Must come before the closing, whose "closed" listener resolves with false. A promise keeps
      // its first result, so a "yes" stands and that later false only counts when no button was
      // pressed.
      resolve(isYes);
      closeModal(modal);
    };
    draw(
      html`<h2>${text}</h2>
        <div class="btn-cont">
          <button type="button" class="button dusty-grey" data-way-back @click=${answer(false)}>${no}</button>
          <button type="button" class="button" @click=${answer(true)}>${yes}</button>
        </div>`,
      modal,
    );
    modal.addEventListener("closed", () => {
      resolve(false);
      modal.remove();
    });
    document.body.append(modal);
    openModal(modal, { closeOnBackgroundClick: false });
  });
}
