import { passwordChange } from "../../../content/account";
import type { RequestFailure } from "../../../runtime/requests/fetch-reply";
import { save } from "../../saving";
import { region, state } from "../../store";
import { maySave, noPassword, type PasswordField } from "./state";

const { own, change } = region("password");

export const typeIn = (field: PasswordField) => (text: string) => change({ [field]: text, news: "" });

/** Shows what is wrong with a field once it is left. Empty fields are only complained about when the form is sent. */
export const leave = (field: PasswordField) => () => {
  if (own()[field]) change({ left: [...own().left, field] });
};

export const showPasswords = (areShown: boolean) => change({ areShown });

export async function savePassword(event: Event): Promise<void> {
  event.preventDefault();
  if (own().news === "saving") return;
  if (!maySave(own())) {
    change({ left: ["currentpassword", "newpassword"] });
    return;
  }
  const { memberID } = state();
  if (!memberID) {
    change({ news: { trouble: NO_PASSWORD } });
    return;
  }
  change({ news: "saving" });
  const { currentpassword, newpassword } = own();
  const passwords = { old: currentpassword.trim(), password: newpassword.trim() };
  const news = await save(() => changePassword(memberID, passwords), passwordRefusal);
  change(news === "saved" ? { ...noPassword, news } : { news });
}

/** The new password of a change to which no reply came. The change may have been made. */
let unanswered = "";

async function changePassword(id: string | number, passwords: { old: string; password: string }) {
  const { password } = passwords;
  try {
    await passwordChange(id, passwords);
  } catch (failure) {
    const { message, reason } = failure as RequestFailure;
    const isDoubtful = password === unanswered && message.includes("Incorrect password");
    if (reason === "lost") unanswered = password;
    if (!isDoubtful) throw failure;
    // The lost change may have been made. This succeeds only if it was, as the new password is then the current one.
    await passwordChange(id, { old: password, password });
  }
}

export const NO_PASSWORD =
  "Sorry, we could not update your password right now. Please try again later or contact our customer support.";

export function passwordRefusal({ message, reason }: RequestFailure): string {
  if (message.includes("Incorrect password")) {
    return "The Password you have entered in the Current Password field is incorrect. Please check it again to make sure it is spelled correctly.";
  }
  if (message.includes("missing password")) {
    return "You did not enter a password. Please enter your password and try again.";
  }
  if (reason === "lost") return NO_PASSWORD;
  return "Sorry, we could not update the user info right now. Please try again later or contact our customer support.";
}
