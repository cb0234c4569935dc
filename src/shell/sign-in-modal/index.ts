/*
 * Opens the sign-in dialog over the current page and decides what follows a success. The dialog is
 * filled first, then the page behind is hidden where the layout asks for it, and only then does it
 * open. A provider and a password both end in `signedIn`, which either closes the dialog and calls
 * back, or leaves for another address.
 */
import { closeModal, openModal } from "../../platform/windows/modal";
import { pageModal } from "../../runtime/dialogs/page-modal";
import { completionAddress, forgotPasswordAddress, signUpAddress, whereToReturn } from "./addresses";
import { begin, setProvidersOpen } from "./form";
import { signInContent } from "./markup";
import { hidePageBehind, showPage } from "./page-content";
import { submitPassword } from "./password";
import { signin_click } from "./provider";
import { keepMember, sendPassword } from "./send-password";
import "./sign-in-modal.css";

/**
 * Lets a visitor sign in over the page that they are on. `returnTo` is where they go on; "" is that page. With
 * `goOn` the page stays as it is, and the callback says what follows.
 */
export function alertToSignin(returnTo: string, goOn?: () => void): void {
  const modal = pageModal("sign-in-modal", "medium");
  // Closing after a success runs `showPage` a second time, which is harmless: the first run has
  // already cleared the remembered position.
  modal.addEventListener("close", showPage, { once: true });
  const target = whereToReturn(returnTo);
  const signedIn = (method: string) => {
    showPage();
    if (goOn) {
      closeModal(modal);
      goOn();
    } else location.assign(assessment_configs.isApp() ? target : completionAddress(method, target));
  };
  begin(
    modal,
    signInContent(
      {
        chooseProvider(event) {
          const { provider } = (event.currentTarget as HTMLElement).dataset;
          // The slash becomes part of the completion path: `google/` gives
          // `/account/signin-complete/google/?redirect=` and the target.
          signin_click(provider!, `auth/verify/member/${provider}`, target, () => signedIn(`${provider}/`));
        },
        showMore() {
          setProvidersOpen(modal, true);
        },
        submit(event) {
          event.preventDefault();
          submitPassword(event.currentTarget as HTMLFormElement, {
            send: sendPassword,
            signedIn(member) {
              // The member is kept first, since `signedIn` may leave the page.
              keepMember(member);
              signedIn("zembra");
            },
          });
        },
      },
      {
        forgotPassword: { address: forgotPasswordAddress(), text: "Forgot Your password?" },
        signUp: signUpAddress(),
      },
    ),
  );
  hidePageBehind();
  openModal(modal);
}
