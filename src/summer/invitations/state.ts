import type { RequestFailure } from "../../runtime/requests/fetch-reply";

/** A form with which teachers and parents invite students by e-mail. */
export interface Invitations {
  step: "closed" | "open" | "sent";
  /** Addresses, with a comma between two of them. */
  receivers: string;
  /** Name and e-mail address of the sender, entered only where the service doesn't know them. */
  name: string;
  email: string;
  wrong: Complaints;
  isSending: boolean;
  failure: RequestFailure | null;
}

export type FieldName = "receivers" | "name" | "email";
type Complaints = Partial<Record<FieldName, string>>;

export const firstInvitations: Invitations = {
  step: "closed",
  receivers: "",
  name: "",
  email: "",
  wrong: {},
  isSending: false,
  failure: null,
};

const LOCAL_PART = "[\\w.-]+(?:\\+[\\w.-]+)*";
const DOMAIN = "[a-z\\d]+(?:[.-][a-z\\d]+)*\\.[a-z]{2,}";
const ADDRESS = new RegExp(`^${LOCAL_PART}@${DOMAIN}$`, "i");

/** The challenge's own rule, stricter than that of the service. */
export const isInvitable = (address: string): boolean => ADDRESS.test(address.trim());

/** A name begins with a letter, of whichever script. */
const NO_NAME = /^[\p{Cc}\s\d"`!#$%&'()*+,\-./:;<>?@[\]{|}~]/u;

const complaintAbout = {
  receivers(text: string) {
    if (!text.trim()) return "Enter atleast one email";
    return text.split(",").every(isInvitable) ? undefined : "Enter a valid email";
  },
  name(text: string) {
    if (!text.trim()) return "Enter your full name";
    return NO_NAME.test(text.trim()) ? "Please enter valid name" : undefined;
  },
  email(text: string) {
    if (!text.trim()) return "Enter your email Id";
    return isInvitable(text) ? undefined : "Enter a valid email";
  },
};

/** What is wrong with these fields; those that are right aren't in it. */
export function complaintsAbout(form: Pick<Invitations, FieldName>, names: FieldName[]): Complaints {
  const found = names.map((name) => [name, complaintAbout[name](form[name])]);
  return Object.fromEntries(found.filter(([, complaint]) => complaint));
}
