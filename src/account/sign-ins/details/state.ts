import type { AccountInfo } from "../../../content/account";
import { isAccountEmail, minimumPassword } from "../../../shell/sign-in/rules";
import type { News } from "../../news";

export type DetailsField = "email" | "login" | "password";

/** How the member signs in with a password: what is typed, and what the service has. */
export interface Details {
  email: string;
  login: string;
  password: string;
  isPasswordShown: boolean;
  savedEmail: string;
  /** False for young members, whose address is looked after by parents or schools. */
  hasEmail: boolean;
  /** A username can't be changed once it was chosen. */
  isLoginFixed: boolean;
  /** The fields that the member has left, and which may now show what is wrong. */
  left: readonly DetailsField[];
  /** Addresses and usernames that somebody else has. */
  taken: readonly string[];
  news: News;
}

export const noDetails: Details = {
  email: "",
  login: "",
  password: "",
  isPasswordShown: false,
  savedEmail: "",
  hasEmail: true,
  isLoginFixed: false,
  left: [],
  taken: [],
  news: "",
};

/** Addresses of the partner's domain are the partner's to change; without such a domain there are none. */
export function detailsOf(
  { login = "", defaultLogin, email = "", isUnderage }: AccountInfo,
  partnerDomain = "",
): Details {
  const isPartners = partnerDomain !== "" && email.includes(partnerDomain);
  const isChosen = login !== "" && login !== defaultLogin;
  return {
    ...noDetails,
    email,
    login: isChosen ? login : "",
    savedEmail: email,
    hasEmail: !isUnderage && !isPartners,
    isLoginFixed: isChosen,
  };
}

type Rule = [isBroken: boolean, complaint: string];

const firstBroken = (rules: Rule[]): string | null => rules.find(([isBroken]) => isBroken)?.[1] ?? null;

/** What a password must be that is chosen now. */
export const complaintAboutNewPassword = (password: string): string | null =>
  firstBroken([
    [password.length < minimumPassword, `Enter at least ${minimumPassword} characters.`],
    [password !== password.trim(), "A password can't begin or end with a blank."],
    [!/^[ -~]*$/.test(password), "Use only the letters A to Z, digits and common signs."],
  ]);

/** What is wrong with a field, whether the member may hear it or not. */
export function complaintAbout(field: DetailsField, details: Details, hasPassword: boolean): string | null {
  const { email, login, password, savedEmail, taken } = details;
  if (field === "password") {
    if (!password) return "Please enter a password.";
    if (!hasPassword) return complaintAboutNewPassword(password);
    return password.length < minimumPassword ? `Enter at least ${minimumPassword} characters.` : null;
  }
  if (field === "email") {
    // The service has the stored address, whatever this page thinks of its form.
    if (!email || !details.hasEmail || email === savedEmail) return null;
    return firstBroken([
      [!isAccountEmail(email), "Enter a valid email address"],
      [taken.includes(email), "This email has already been taken."],
    ]);
  }
  if (!login || details.isLoginFixed) return null;
  return firstBroken([
    [login.length < 3, "Must be at least 3 characters."],
    [login.length >= 128, "Must be less than 128 characters."],
    [login === savedEmail, "Username can not be same as email id."],
    [!/^[\w.-]+$/.test(login), "Username is not valid, No special characters allowed."],
    [taken.includes(login), "This username has already been taken."],
  ]);
}

/** What is wrong with a field that the member has left. */
export const heardAbout = (field: DetailsField, details: Details, hasPassword: boolean): string | null =>
  details.left.includes(field) ? complaintAbout(field, details, hasPassword) : null;

/** Whether a field shows a check mark. A password that the member has already can only be judged by the service. */
export const isFine = (field: DetailsField, details: Details, hasPassword: boolean): boolean =>
  details.left.includes(field) &&
  details[field] !== "" &&
  !(field === "password" && hasPassword) &&
  complaintAbout(field, details, hasPassword) === null;

/**
 * Whether the button can be pressed. If only the address or only the new username is wrong, the other one can be saved.
 */
export function maySave(details: Details, hasPassword: boolean): boolean {
  const isWrong = (field: DetailsField) => heardAbout(field, details, hasPassword) !== null;
  const isNameless = isWrong("email") && (details.isLoginFixed || isWrong("login"));
  return !isNameless && !isWrong("password") && details.password.length >= minimumPassword;
}

/** What a save sends; a text in its place says what is missing. */
export function detailsToSend(
  details: Details,
  hasPassword: boolean,
): { password: string; login?: string; email?: string } | string {
  const isGood = (field: DetailsField) => complaintAbout(field, details, hasPassword) === null;
  const login = details.login && isGood("login") ? { login: details.login } : null;
  const email = details.hasEmail && details.email && isGood("email") ? { email: details.email.trim() } : null;
  // Here the fields themselves say what is wrong.
  if (!isGood("password") || (details.isLoginFixed && !isGood("email"))) return "";
  if (!login && !email) {
    if (details.login || (details.hasEmail && details.email)) return "";
    return details.hasEmail ? "Please enter an email address or a username." : "Please enter a username.";
  }
  return { password: details.password, ...login, ...email };
}

/** The form's state after these details were saved. What was refused stays, with what is wrong with it. */
export function savedDetails(details: Details, sent: { login?: string; email?: string }): Details {
  const savedEmail = sent.email ?? details.savedEmail;
  const isLeftOut = (field: "email" | "login") => details[field] !== "" && !sent[field];
  const refused = details.hasEmail && isLeftOut("email") ? "email" : isLeftOut("login") && "login";
  return {
    ...details,
    password: "",
    isLoginFixed: sent.login !== undefined,
    savedEmail,
    email: refused === "email" ? details.email : savedEmail,
    left: refused ? [refused] : [],
    news: refused ? { trouble: notAll[refused] } : "saved",
  };
}

const notAll = {
  email: "Your settings have been saved, but not the email address.",
  login: "Your settings have been saved, but not the username.",
};
