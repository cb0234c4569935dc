import { parseAddress } from "../../platform/address";
import { inert } from "../../platform/markup";
import { showMessage } from "../notices/message";
import { hideNotice } from "../notices/notices";
import { loginError, loginSuccess } from "./outcome";
import { hideLoader, showLoader } from "./progress";
import { validateEmailFormat } from "./rules";
import { askSignInService } from "./service";

const title = "Facebook Login";

/** A Facebook account without an e-mail address needs one. `action` is where the service's own form leads. */
export function askForEmail(action: string, verifyReply: string): void {
  const address = serviceAddress(action);
  if (!address) {
    loginError("The service's form leads to another host.");
    return;
  }
  showMessage({
    title,
    body: "We could not find the email address associated with your Facebook account. Please enter your email address:",
    action: "fbLogin",
    dismissLabel: "Okay",
  });
  const button = document.getElementById("fb-email-button")!;
  const input = document.getElementById("fb-email") as HTMLInputElement;
  input.focus();
  input.onkeydown = (event) => {
    if (event.key !== "Enter") return;
    // The dialog gives the focus back, and the same key would press what has it then.
    event.preventDefault();
    button.click();
  };
  button.onclick = () => {
    const email = input.value.trim();
    hideNotice(document.getElementById("messagePopupModal")!);
    if (!email) return;
    if (validateEmailFormat(email)) sendEmail(address, email, verifyReply);
    else alert("Invalid email address");
  };
}

/** The e-mail address goes to nobody but the sign-in service. */
function serviceAddress(action: string): string | null {
  const service = new URL(`${AUTH_SERVER_URL}/`, location.href);
  const address = parseAddress(action, service);
  return address?.origin === service.origin ? address.href : null;
}

function sendEmail(url: string, email: string, verifyReply: string): void {
  showLoader();
  askSignInService({ url, type: "POST", data: { email } }, (reply) => {
    if (reply.includes("Email Sent")) {
      tell(
        "You will need verify this email address before continuing. We've emailed you instructions for verification - it only takes a second. Then come back and login via Facebook again.",
      );
    } else if (reply.includes("already used")) {
      const reason = reasonOf(reply);
      if (reason) tell(reason);
      else hideLoader();
    } else {
      loginSuccess(verifyReply, null, "facebook");
    }
  });
}

function tell(body: string): void {
  hideLoader();
  showMessage({ title, body, dismissLabel: "Okay" });
}

/** The service replies with a list of problems. Only the line about Facebook is for this person. */
function reasonOf(reply: string): string | undefined {
  const items = [...inert(reply).querySelectorAll("li")];
  const item = items.find(({ textContent }) => textContent!.trim().startsWith("Facebook"));
  return item?.innerHTML.trim().split("\n")[0];
}
