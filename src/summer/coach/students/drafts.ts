import type { Member } from "../../../assessment/member";
import { sessionStore } from "../../../platform/storage";
import { firstMessage, type Message, type StudentCard } from "./state";

const ENTRY = "korvella-messages";

interface Drafts {
  coach: string;
  /** What was written to each student, by the student's id. */
  texts: Record<string, string>;
}

/** Keeps unfinished messages while the coach leaves this page to look at a student's days. */
export function keepDrafts({ uID }: Member, students: StudentCard[]): void {
  const texts = Object.fromEntries(students.map(({ id, message }) => [id, message.own]));
  // Without storage, unfinished messages are lost with the page.
  sessionStore.set(ENTRY, JSON.stringify({ coach: String(uID), texts } satisfies Drafts));
}

/** The message to a student, as this coach has left it. */
export function draftFor(id: string, { uID }: Member): Message {
  const { coach, texts }: Drafts = JSON.parse(sessionStore.get(ENTRY) ?? '{"texts":{}}');
  const own = coach === String(uID) ? texts[id] : "";
  return own ? { ...firstMessage, choice: "choice3", own } : firstMessage;
}
