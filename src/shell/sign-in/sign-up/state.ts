import { isAllowedName, minimumPassword } from "../rules";

/** The form's fields, by their ids. What is typed stays in them. */
export const FIELDS = ["fullname", "dob", "email", "pswd-change"] as const;
export type FieldName = (typeof FIELDS)[number];

/** What is said of a wrong field; without a text the page has words of its own. */
export interface Complaint {
  text?: string;
  /** The message for children says it, so that the field has none of its own. */
  isSaidElsewhere?: boolean;
}

export interface SignUpState {
  wrong: Partial<Record<FieldName, Complaint>>;
  /** "refusing" looks disabled, but a press says why: to a child, and above the empty form. */
  button: "waiting" | "ready" | "refusing";
  /** The birthday in the form is that of a child. */
  isTooYoung: boolean;
  /** The password was typed with blanks, which no password has. */
  hadBlanks: boolean;
}

export const firstSignUp: SignUpState = {
  wrong: {},
  button: "refusing",
  isTooYoung: false,
  hadBlanks: false,
};

export const hasErrors = ({ wrong }: SignUpState): boolean => Object.values(wrong).some(Boolean);

/** A change of the state that sets the complaint about one field, or takes it away. */
export const complain = ({ wrong }: SignUpState, name: FieldName, complaint?: Complaint) => ({
  wrong: { ...wrong, [name]: complaint },
});

/** Without the birthday, which may come late and is judged by the service. */
type Entries = Record<Exclude<FieldName, "dob">, string>;

export function complaintsOfGaps(entries: Entries): SignUpState["wrong"] {
  const gaps = Object.entries(entries).filter(([, text]) => !text.trim());
  return Object.fromEntries(gaps.map(([name]) => [name, {}]));
}

export function complaintsOfRules(entries: Entries): SignUpState["wrong"] {
  const isShort = entries["pswd-change"].length < minimumPassword;
  return {
    ...(!isAllowedName(entries.fullname) && {
      fullname: { text: "Double quotes, smaller than (<) or @ are not allowed." },
    }),
    ...(isShort && { "pswd-change": {} }),
  };
}
