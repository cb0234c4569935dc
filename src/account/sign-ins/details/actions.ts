import { getMyInfo, isFree, updateUserInfo } from "../../../content/account";
import type { RequestFailure } from "../../../runtime/requests/fetch-reply";
import { save } from "../../saving";
import { region, state, update } from "../../store";
import { complaintAbout, type DetailsField, detailsToSend, savedDetails } from "./state";

const { own, change } = region("details");

export const typeIn = (field: DetailsField) => (text: string) => change({ [field]: text, news: "" });

export const showPassword = (isPasswordShown: boolean) => change({ isPasswordShown });

/** Phones write a blank behind a suggested word, and no username has one. */
const takeStrayBlanks = () => change({ login: own().login.trim() });

/** Shows what is wrong with a field once it is left. Empty fields are only complained about when the form is sent. */
export const leave = (field: DetailsField) => () => {
  takeStrayBlanks();
  if (!own()[field]) return;
  change({ left: [...own().left, field] });
  if (field !== "password") void checkWithOthers(field);
};

/** Asks the service whether somebody else has this address or username. */
async function checkWithOthers(field: "email" | "login"): Promise<void> {
  const { savedEmail, isLoginFixed, hasEmail, [field]: text } = own();
  const isOwn = field === "email" ? text === savedEmail || !hasEmail : isLoginFixed;
  if (!text || isOwn || complaintAbout(field, own(), state().hasPassword)) return;
  if (!(await isFree(field, text))) change({ taken: [...own().taken, text] });
}

export async function saveDetails(event: Event): Promise<void> {
  event.preventDefault();
  if (own().news === "saving") return;
  takeStrayBlanks();
  const data = detailsToSend(own(), state().hasPassword);
  if (typeof data === "string") {
    change({ left: ["email", "login", "password"], news: data ? { trouble: data } : "" });
    return;
  }
  change({ news: "saving" });
  const news = await save(() => updateDetails(data), detailsRefusal);
  if (news !== "saved") change({ news });
  else update({ hasPassword: true, details: savedDetails(own(), data) });
}

async function updateDetails(data: Parameters<typeof updateUserInfo>[0]): Promise<void> {
  try {
    await updateUserInfo(data);
  } catch (failure) {
    if ((failure as RequestFailure).reason !== "lost") throw failure;
    // The change may have been made, and only the reply got lost: then the account has the new details.
    const { login, email, authTypes = {} } = await getMyInfo();
    const { login: newLogin = login, email: newEmail = email } = data;
    if (!("zembra" in authTypes) || newLogin !== login || newEmail !== email) throw failure;
  }
}

const refusals = {
  "Incorrect password":
    "The password you have entered is incorrect. Please check it again to make sure it is spelled correctly.",
  "missing password": "You did not enter a password. Please enter your password and try again.",
  "invalid email": "You entered an invalid email address. Please enter a new email address and try again.",
  "username validation failed":
    "The username you entered does not follow our security regulations. Please enter a new username and try again.",
  "in use already":
    "The username you entered is already taken by another user. Please enter a new username and try again.",
};

export const NO_DETAILS =
  "Sorry, we could not update the user info right now. Please try again later or contact our customer support.";

export const detailsRefusal = ({ message }: RequestFailure): string =>
  Object.entries(refusals).find(([part]) => message.includes(part))?.[1] ?? NO_DETAILS;
