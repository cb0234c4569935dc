import { draw } from "../../platform/markup";
import { closeModal, openModal } from "../../platform/windows/modal";
import { Events } from "../../runtime/events";
import { begin, setProvidersOpen } from "../../shell/sign-in-modal/form";
import { signInContent } from "../../shell/sign-in-modal/markup";
import { submitPassword } from "../../shell/sign-in-modal/password";
import { onceStyled } from "../own-sheet";
import { completionAddress, forgotPasswordAddress, signUpAddress } from "./addresses";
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
  const place = document.createElement("div");
  place.className = "zembra-ui";
  place.innerHTML = `<div id="sign-in-modal" class="reveal-modal medium"></div>`;
  const modal = place.firstElementChild as HTMLElement;

  /** The scroll position to return to when the dialog closes. */
  let leftAt = 0;

  const events = {
    /** Fires "login_success" with the provider and whether the member is new, "login_failed" and "cancel_login". */
    ...Events(),
    render(): void {
      onceStyled(() => {
        if (!modal.classList.contains("open")) leftAt = scrollY;
        window.scrollTo(0, 0);
        begin(modal);
        if (innerWidth < 768) showPage(false);
        openModal(modal);
      });
    },
  };
  const signedIn = (provider: string, isNew = false) => {
    showPage(true);
    events.trigger("login_success", [provider, isNew]);
  };

  draw(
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
      {
        forgotPassword: { address: forgotPasswordAddress(hostname), text: "Forgot Your Password?" },
        signUp: signUpAddress(returnTo),
      },
    ),
    modal,
  );
  modal.addEventListener("close", () => showPage(true));
  modal.addEventListener("closed", () => {
    window.scrollTo(0, leftAt);
    events.trigger("cancel_login");
  });
  events.on("login_success", ([provider, isNew]: [string, boolean]) =>
    location.assign(completionAddress(provider, isNew, returnTo)),
  );
  document.body.append(place);
  return events;
}

/** Shows or hides the page behind the dialog, which on a phone stands alone. */
function showPage(isShown: boolean): void {
  document.querySelector(".content-wrap")?.classList.toggle("hide", !isShown);
}
