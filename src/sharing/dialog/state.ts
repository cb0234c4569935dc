import { isEmailAddress } from "../../content/email-address";
import { type Shared, shared } from "../shared";

export type Field = "name" | "sender" | "receivers";

export interface ShareState {
  shared: Shared;
  /** What stands in the fields, untrimmed and unchecked. */
  typed: Record<Field, string>;
  complaints: Partial<Record<Field, string>>;
  step: "writing" | "sending" | "sent";
  /** Why it couldn't be sent; "" as long as nothing went wrong. */
  failure: string;
}

export const firstState = (it = shared()): ShareState => ({
  shared: it,
  typed: { name: "", sender: "", receivers: "" },
  complaints: {},
  step: "writing",
  failure: "",
});

/** Address books write "<ada@example.org>". */
export const bareAddress = (entry: string): string => /^<(.*)>$/s.exec(entry)?.[1] ?? entry;

export const receiversOf = (typed: string): string[] => typed.split(",").map(bareAddress);

/** Whoever is signed in is known by name and address. */
export function complaintsAbout({ shared: { userSignedIn }, typed }: ShareState): ShareState["complaints"] {
  const { name, sender, receivers } = typed;
  return {
    ...(!userSignedIn && !name.trim() && { name: "Enter your full name." }),
    ...(!userSignedIn && !sender.trim() && { sender: "Enter your email." }),
    ...(!userSignedIn &&
      sender.trim() &&
      !isEmailAddress(bareAddress(sender)) && { sender: "Enter a valid email." }),
    ...(!receivers.trim() && { receivers: "Enter at least one friend's email." }),
    ...(receivers.trim() && wrongReceiver(receivers) && { receivers: "Enter a valid email" }),
  };
}

/** Where the first address stands that can't be one. */
export function wrongReceiver(typed: string): { start: number; end: number } | null {
  let start = 0;
  for (const entry of typed.split(",")) {
    const end = start + entry.length;
    if (!isEmailAddress(bareAddress(entry))) return { start, end };
    start = end + 1;
  }
  return null;
}
