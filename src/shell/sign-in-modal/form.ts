import { draw } from "../../platform/markup";
import { abandonCheck, refresh } from "./password";

/** Fills the dialog anew, for whoever signs in next: another script may have filled it since. */
export function begin(modal: HTMLElement, content: unknown): void {
  abandonCheck();
  const drawn = document.createDocumentFragment();
  draw(content, drawn);
  modal.replaceChildren(drawn);
  refresh(modal.querySelector("form")!);
  setProvidersOpen(modal, false);
}

/** Its style shows the further providers in place of "Show More". */
export function setProvidersOpen(modal: HTMLElement, areOpen: boolean): void {
  modal.querySelector(".sign-in-button-wrapper")!.classList.toggle("button-open", areOpen);
  if (areOpen) modal.querySelector<HTMLElement>(".sign-in-button-hide")!.focus();
}
