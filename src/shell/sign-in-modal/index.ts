import { draw } from "../../platform/markup";
import { closeModal, openModal } from "../../platform/modal";
import { pageModal } from "../../runtime/dialogs/page-modal";
import { completionAddress, whereToReturn } from "./addresses";
import { signInContent } from "./markup";
import { hidePageBehind, showPage } from "./page-content";
import { refresh, submitPassword } from "./password";
import { signin_click } from "./provider";
import "./sign-in-modal.css";

/**
 * Lets a visitor sign in over the page that they are on. `returnTo` is where they go on; "" is that page. With
 * `goOn` the page stays as it is, and the callback says what follows.
 */
export function alertToSignin(returnTo: string, goOn?: () => void): void {
  const modal = pageModal("sign-in-modal", "medium", (made) => made.addEventListener("close", showPage));
  const target = whereToReturn(returnTo);
  const signedIn = (method: string) => {
    showPage();
    if (goOn) {
      closeModal(modal);
      goOn();
    } else location.assign(assessment_configs.isApp() ? target : completionAddress(method, target));
  };
  draw(
    signInContent({
      chooseProvider(event) {
        const { provider } = (event.currentTarget as HTMLElement).dataset;
        signin_click(provider!, `auth/verify/member/${provider}`, target, () => signedIn(`${provider}/`));
      },
      showMore() {
        setProvidersOpen(modal, true);
        modal.querySelector<HTMLElement>(".sign-in-button-hide")!.focus();
      },
      submit(event) {
        event.preventDefault();
        submitPassword(event.currentTarget as HTMLFormElement, () => signedIn("zembra"));
      },
    }),
    modal,
  );
  const form = modal.querySelector("form")!;
  form.reset();
  refresh(form);
  setProvidersOpen(modal, false);
  hidePageBehind();
  openModal(modal);
}

/** Its style shows the further providers in place of "Show More". */
function setProvidersOpen(modal: HTMLElement, areOpen: boolean): void {
  modal.querySelector(".sign-in-button-wrapper")!.classList.toggle("button-open", areOpen);
}
