import { refresh } from "./password";

/** Empties the dialog for whoever signs in next. */
export function begin(modal: HTMLElement): void {
  const form = modal.querySelector("form")!;
  form.reset();
  refresh(form);
  setProvidersOpen(modal, false);
}

/** Its style shows the further providers in place of "Show More". */
export function setProvidersOpen(modal: HTMLElement, areOpen: boolean): void {
  modal.querySelector(".sign-in-button-wrapper")!.classList.toggle("button-open", areOpen);
  if (areOpen) modal.querySelector<HTMLElement>(".sign-in-button-hide")!.focus();
}
