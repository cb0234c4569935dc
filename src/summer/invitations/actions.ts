/*
 * Runs the invitation form for a page that lends it its state. `open` starts afresh, `enter` and
 * `check` keep fields and complaints up to date, and `send` checks everything again before it
 * posts.
 */
import { sendAs } from "../../assessment/member/same-member";
import { failureOf, outcomeOf } from "../../components/outcome";
import { encodedName, sendEmail } from "../../content/email";
import type { ChallengeMember } from "../../content/summer";
import { complaintsAbout, type FieldName, firstInvitations, type Invitations } from "./state";

interface Page {
  state(): Invitations;
  change(part: Partial<Invitations>): void;
  /** Who is signed in. */
  member(): ChallengeMember | null;
}

/** What can be done with the form, wherever a page shows it. */
export function invitations({ state, change, member }: Page) {
  /** Whether the service has an e-mail address of the sender, who then needn't enter name and address. */
  const isKnown = () => Boolean(member()?.email);
  // The order matters: `send` moves the focus to the first wrong field in this list.
  const fields = (): FieldName[] => (isKnown() ? ["receivers"] : ["receivers", "name", "email"]);

  // Also used after a sent invitation, so it drops all earlier entries. The focus comes last,
  // since the field is there only once the form is drawn.
  function open(): void {
    change({ ...firstInvitations, step: "open" });
    document.getElementById("receivers")?.focus();
  }

  async function send(): Promise<void> {
    const form = state();
    // A second submit while the first is on its way would send the e-mail twice.
    if (form.isSending) return;
    const wrong = complaintsAbout(form, fields());
    change({ wrong, failure: null });
    // With good receivers but name and email both empty, this is "name".
    const [first] = Object.keys(wrong);
    if (first) {
      document.getElementById(first)?.focus();
      return;
    }
    change({ isSending: true });
    const sender = member();
    const sendIt = () =>
      sendEmail({
        receivers: form.receivers,
        groupIDs: "",
        subject: "Zembra Korvella",
        body: "Hi! I think you might be interested in Zembra Korvella.",
        senderName: senderName(form),
        senderEmail: isKnown() ? "" : form.email,
        purpose: "summer",
      });
    const outcome = await outcomeOf(sender ? sendAs(sender, sendIt) : sendIt());
    const failure = failureOf(outcome) ?? null;
    // After a failure the form stays open with what was typed.
    change({ isSending: false, failure, step: failure ? "open" : "sent" });
    if (!failure) document.getElementById("invited")?.focus();
  }

  /** The sender's name: a member's own as it is, a typed one encoded. */
  function senderName({ name }: Invitations): string {
    const { firstName, lastName } = member() ?? {};
    return [firstName, lastName].filter(Boolean).join(" ") || encodedName(name);
  }

  return {
    state,
    isKnown,
    open,
    send,
    enter(name: FieldName, text: string): void {
      // Only this field's complaint goes while typing; the others stay.
      change({ [name]: text, wrong: { ...state().wrong, [name]: undefined } });
    },
    check(name: FieldName): void {
      // Undefined for a right entry, which clears an old complaint.
      change({ wrong: { ...state().wrong, [name]: complaintsAbout(state(), [name])[name] } });
    },
  };
}

export type InvitationActions = ReturnType<typeof invitations>;
