import { signInWithProvider } from "../../attempt/opening/provider";
import { draw, html } from "../../platform/markup";
import { closeModal, openModal } from "../../platform/windows/modal";
import { pageModal } from "../../runtime/dialogs/page-modal";
import { joinToPractise, type WaysIn } from "../../shell/sign-in-modal/ways-in";

/** Time for one dialog to leave before the next comes. */
const BETWEEN_DIALOGS = 200;

/** Asks a guest to join first. Whoever does comes back to this page. */
export function askToJoin(): void {
  const returnTo = location.href;
  const modal = pageModal("signUpModal", "medium");
  modal.classList.add("limited-attempts-modal");
  const ways: WaysIn = {
    place: "testPage",
    signUp: () => location.assign(`${AUTH_SERVER_URL}/auth/signup?returnTo=${encodeURIComponent(returnTo)}`),
    signIn() {
      closeModal(modal);
      setTimeout(() => globalThis.signin?.alertToSignin(returnTo), BETWEEN_DIALOGS);
    },
    signInWith: (provider) => signInWithProvider(provider, returnTo, "pr_exhausted"),
  };
  draw(
    html`<button type="button" class="close-reveal-modal" aria-label="Close">+</button>
      ${joinToPractise(ways)}`,
    modal,
  );
  openModal(modal);
}
