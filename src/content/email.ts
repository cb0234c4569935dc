import { toBase64, utf8Bytes } from "../platform/storage/cipher";
import { fetchReply, RequestFailure } from "../runtime/requests/fetch-reply";

/** An e-mail that a visitor sends to others. */
export interface Email {
  /** Addresses, with a comma between two of them. */
  receivers: string;
  /** Classes to write to in place of receivers, by their ids; "" for none. */
  groupIDs?: string;
  subject: string;
  /** HTML. */
  body: string;
  /** A name that was typed into a form is sent through `encodedName`, a member's own name as it is. */
  senderName: string;
  /** "" for whoever is signed in. */
  senderEmail: string;
  purpose: string;
}

/** The visitor has sent as many e-mails as they may. */
export const EMAIL_QUOTA_EXCEEDED = 10001;

/**
 * Sends it, or raises a `RequestFailure`. The pages of the web site name where the service stands: "" is the page's own
 * site.
 */
export async function sendEmail(email: Email, service?: string): Promise<void> {
  const { receivers, groupIDs, subject, body, senderName, senderEmail, purpose } = email;
  const record = { receivers, groupIDs, subject, body, senderName, senderEmail, purpose };
  const reply = await fetchReply<{ message?: unknown } | undefined>("/vbd/send/email", {
    type: "POST",
    data: { data: toBase64(utf8Bytes(JSON.stringify(record))) },
    service,
    withCredentials: true,
  });
  // Some refusals come as if they were successes, and only their words tell.
  if (reply?.message) throw new RequestFailure(String(reply.message), "refused", 0, reply);
}

export const encodedName = (name: string): string => toBase64(utf8Bytes(encodeURIComponent(name)));
