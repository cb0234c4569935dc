// What a new account asks of its member.
import { twoDigits } from "../../platform/dates";

/**
 * A little longer than a year, so that nobody counts as old enough before their birthday; some do a few hours later.
 */
const yearInMilliseconds = 1000 * 60 * 60 * 24 * 365.26;

export const minimumAge = 13;
export const minimumPassword = 6;

/** The first word is the given name, all others the surname. */
export function splitName(fullName: string): { givenName: string; surname: string } {
  const [, givenName = "", surname = ""] = /^(\S*)\s*(.*)$/s.exec(fullName.trim()) ?? [];
  return { givenName, surname };
}

export function isAllowedName(fullName: string): boolean {
  return !/["<@]/.test(fullName);
}

export function withoutBlanks(password: string): string {
  return password.replace(/\s+/g, "");
}

/** The form of an address that an account can have. */
export function isAccountEmail(text: string): boolean {
  return /^[\w.-]+(\+[\w.-]+)*@[a-z\d]+([.-][a-z\d]+)*\.[a-z]{2,}$/i.test(text.trim());
}

/** A wider form, for an address that a message is sent to. */
export function validateEmailFormat(email: string): boolean {
  return /^\w+([-+.']\w+)*@(?=.*\.)\w+([-.]\w+)+$/.test(email);
}

/** The date of a text as MM/DD/YYYY; "" when there is none in it. */
export function formatDate(dt: string): string {
  const text = dt.trim();
  // A bare YYYY-MM-DD, as date fields write it, would count as midnight in Greenwich: the day before, further west.
  const date = new Date(/^\d{4,}-\d\d-\d\d$/.test(text) ? `${text}T00:00` : text);
  if (Number.isNaN(date.getTime())) return "";
  return `${twoDigits(date.getMonth() + 1)}/${twoDigits(date.getDate())}/${date.getFullYear()}`;
}

/** Years since the local midnight of the birthday, as a fraction. */
export function calculateAge(birthday: string): number {
  return (Date.now() - new Date(formatDate(birthday)).getTime()) / yearInMilliseconds;
}
