import type { Member } from "../../../assessment/member";
import type { BuilderState } from "../state";

// The address of a new question doesn't change when it is saved. The browser keeps beside it which question it is.

interface Kept {
  questionId?: string;
  writtenBy?: Member["uID"];
}

const kept = (): Kept => history.state ?? {};

/** What was begun here before the page was loaded anew; empty for a new question. */
export const begunBefore = ({ uID }: Member): string => (kept().writtenBy === uID && kept().questionId) || "";

export function rememberQuestion({ place, question, member }: BuilderState): void {
  const { questionId } = question;
  if (place.questionId || !questionId || kept().questionId === questionId) return;
  history.replaceState({ ...history.state, questionId, writtenBy: member?.uID }, "");
}

/** Before the page goes to the same address for another question. */
export const forgetQuestion = (): void =>
  history.replaceState({ ...history.state, questionId: undefined, writtenBy: undefined }, "");
