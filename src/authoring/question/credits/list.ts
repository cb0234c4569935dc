import type { Credit } from "../../../assessment/authored";
import type { Member } from "../../../assessment/member";
import { twoDigits } from "../../../platform/dates";

/** How a member stands in the credits. */
export const nameOf = ({ firstName = "", lastName = "" }: Member): string =>
  `${firstName} ${lastName}`.trim();

const isSame = (one: Credit, other: Credit): boolean =>
  one.role === other.role && one.name.toLowerCase() === other.name.toLowerCase();

/** Null when the same person has this role already. */
export const withCredit = (credits: Credit[], { role, name }: Credit): Credit[] | null =>
  credits.some((credit) => isSame(credit, { role, name })) ? null : [...credits, { role, name }];

/** Null when another credit says the same already. A changed credit keeps the date of the work. */
export function withChangedCredit(credits: Credit[], before: Credit, after: Credit): Credit[] | null {
  const place = credits.findLastIndex((credit) => isSame(credit, before));
  const clash = credits.findLastIndex((credit) => isSame(credit, after));
  if (place < 0 || (clash >= 0 && clash !== place)) return null;
  return credits.map((credit, index) =>
    index === place ? { ...credit, role: after.role, name: after.name } : credit,
  );
}

/** Whoever opens a question has worked on it: the first as its author, all others as editors. */
export function withMember(credits: Credit[], member: Member, now: Date): Credit[] {
  const name = nameOf(member);
  const at = now.toISOString();
  if (!credits.some((credit) => credit.name === name)) {
    return [...credits, { role: credits.length === 0 ? "author" : "editor", name, at }];
  }
  return credits.map((credit) =>
    credit.name === name && credit.role === "editor" ? { ...credit, at } : credit,
  );
}

export const creditText = (credits: Credit[]): string =>
  credits.map(({ role, name, at }) => [role, name, ...(at ? [creditTime(at)] : [])].join(":")).join(";");

/** The moment on the clock of this device, with its zone. Only the zone's digits are filled up with zeros. */
function creditTime(at: string): string {
  const time = new Date(at);
  const offset = time.getTimezoneOffset();
  const [hours, minutes] = [Math.floor(Math.abs(offset) / 60), Math.abs(offset) % 60];
  const date = [time.getFullYear(), time.getMonth() + 1, time.getDate()].join("-");
  const clock = [time.getHours(), time.getMinutes(), time.getSeconds()].join(":");
  return `${date} ${clock}${offset < 0 ? "+" : "-"}${twoDigits(hours)}:${twoDigits(minutes)}`;
}
