import { draw, html, nothing } from "../../platform/markup";
import { logScreenViewEventForApp } from "../tracking/screen-views";
import { openOutside } from "./outside-links";

const popUps = () => document.querySelectorAll<HTMLElement>(".under-13");

/** Tells a child who can make the account. `stopsSubmission` sets the text in paragraphs of its own. */
export function showUnder13(stopsSubmission: boolean): void {
  const space = stopsSubmission ? html`<br /><br />` : " ";
  const lineBreak = stopsSubmission ? space : html`<br />`;
  for (const popUp of popUps()) {
    draw(
      html`Hey there!${space}Your teacher or parent will need to setup the account for
        you.${lineBreak}Please <a class="reg-link" href=${signUpAddress()}>sign up</a> on our website.
        <button type="button" class="close-popUp" aria-label="Close"><span class="icon icon-close">x</span></button>`,
      popUp,
    );
    popUp.classList.remove("hide");
    bindPopUp(popUp);
    if (stopsSubmission) popUp.scrollIntoView({ block: "nearest" }); // the button may be a screen below
  }
}

export function hideUnder13(): void {
  for (const popUp of popUps()) {
    popUp.classList.add("hide");
    draw(nothing, popUp);
  }
}

/** Runs each time that the pop-up is drawn. So it assigns `onclick`: listeners would add up. */
function bindPopUp(popUp: HTMLElement): void {
  popUp.querySelector<HTMLElement>(".close-popUp")!.onclick = () => {
    for (const shown of popUps()) shown.classList.add("hide");
  };
  const link = popUp.querySelector<HTMLAnchorElement>(".reg-link")!;
  link.onclick = (event) => {
    event.preventDefault();
    logScreenViewEventForApp(`ExternalUrl/${link.href}`);
    openOutside(link, link.href);
  };
}

/** The web site's sign-up, after whoever is signed in there has been signed out. */
function signUpAddress(): string {
  const signUp = `${AUTH_SERVER_URL}/auth/signup/student/email?referrer=zembraapp&appCode=zembraapp`;
  return `${AUTH_SERVER_URL}/auth/logout/member?returnTo=${encodeURIComponent(signUp)}`;
}
