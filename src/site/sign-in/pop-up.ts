import { closeModal, openModal } from "../../platform/windows/modal";
import { Events } from "../../runtime/events";
import { begin, setProvidersOpen } from "../../shell/sign-in-modal/form";
import { signInContent } from "../../shell/sign-in-modal/markup";
import { submitPassword } from "../../shell/sign-in-modal/password";
import { onceStyled } from "../own-sheet";
import { completionAddress, forgotPasswordAddress, signUpAddress } from "./addresses";
import { signInModal } from "./modal";
import { sendPassword } from "./password";
import { signInWith } from "./provider";
import "../../shell/sign-in-modal/sign-in-modal.css";

interface SignInOptions {
  /** Where the page goes on. */
  returnTo?: string;
  /** The site on which a forgotten password is renewed. Only the first call can set it. */
  hostname?: string;
}

let returnTo = "";
let view: ReturnType<typeof loginPopUpView> | undefined;

/** Lets the page's visitor sign in. The page has one such dialog. */
export function showLoginDialogue(options?: SignInOptions) {
  if (options) returnTo = options.returnTo ?? "";
  view ??= loginPopUpView(options);
  view.render();
  return view;
}

function loginPopUpView({ hostname }: SignInOptions = {}) {
  const links = {
    forgotPassword: { address: forgotPasswordAddress(hostname), text: "Forgot Your Password?" },
    signUp: signUpAddress(returnTo),
  };
  const events = {
    /** Fires "login_success" with the provider and whether the member is new, "login_failed" and "cancel_login". */
    ...Events(),
    render: () => onceStyled(open),
  };
  const signedIn = (provider: string, isNew = false) => {
    showPage(true);
    events.trigger("login_success", [provider, isNew]);
  };

  const content = (modal: HTMLElement) =>
    signInContent(
      {
        chooseProvider(event) {
          const provider = (event.currentTarget as HTMLElement).dataset.provider!;
          signInWith(provider, ({ isNew }) => signedIn(provider, isNew));
        },
        showMore: () => setProvidersOpen(modal, true),
        submit(event) {
          event.preventDefault();
          submitPassword(event.currentTarget as HTMLFormElement, {
            send: sendPassword,
            signedIn() {
              signedIn("zembra");
              closeModal(modal);
            },
            refused: () => events.trigger("login_failed"),
          });
        },
      },
      links,
    );

  function open(): void {
    const modal = signInModal();
    if (!modal.classList.contains("open")) {
      const leftAt = scrollY;
      modal.addEventListener("close", () => showPage(true), { once: true });
      const closed = () => {
        window.scrollTo(0, leftAt);
        events.trigger("cancel_login");
      };
      modal.addEventListener("closed", closed, { once: true });
    }
    window.scrollTo(0, 0);
    begin(modal, content(modal));
    if (innerWidth < 768) showPage(false);
    openModal(modal);
  }

  events.on("login_success", ([provider, isNew]: [string, boolean]) =>
    location.assign(completionAddress(provider, isNew, returnTo)),
  );
  return events;
}

/** Shows or hides the page behind the dialog, which on a phone stands alone. */
function showPage(isShown: boolean): void {
  document.querySelector(".content-wrap")?.classList.toggle("hide", !isShown);
}
