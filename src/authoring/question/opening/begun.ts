import type { Member } from "../../../assessment/member";
import { ownPart } from "../../../runtime/address/page-address";
import type { BuilderState } from "../state";
import { type Place, placeOf } from "./place";

// From its first save on, the address names a question that was begun here: Back, a reopened tab and the browser's
// history lead to it. Beside the address, the browser keeps that it began here, since its quiz takes it as a new one.

interface Kept {
  questionId?: string;
  writtenBy?: Member["uID"];
}

const kept = (): Kept => history.state ?? {};

/** What the page's address says. A question that was begun here is still a new one. */
export function placeHere(): Place {
  const place = placeOf(location.href);
  return place.questionId === kept().questionId ? { ...place, questionId: "" } : place;
}

/** What was begun here before the page was loaded anew; empty for a new question. */
export const begunBefore = ({ uID }: Member): string => (kept().writtenBy === uID && kept().questionId) || "";

export function rememberQuestion({ place, question, member }: BuilderState): void {
  const { questionId } = question;
  if (place.questionId || !questionId || kept().questionId === questionId) return;
  const beside = { ...history.state, questionId, writtenBy: member?.uID };
  // Within a lesson the address stays: the lesson editor recognises the page by it.
  history.replaceState(beside, "", place.isInLesson ? undefined : naming(questionId, location.href));
}

/** The address asks for a new question again, or the next reload would look for the one that is gone. */
export function forgetQuestion(): void {
  const address = location.href.replace(`edit/${kept().questionId}`, "create");
  history.replaceState({ ...history.state, questionId: undefined, writtenBy: undefined }, "", address);
}

const ROUTE = /([?#]|[?&]hash=)(?:create|edit(?:\/|%2f)[^/?&#%]*)(?=[/?&#%]|$)/i;

/** An address of the question builder, changed so that it opens this question. */
export function naming(questionId: string, address: string): string {
  const own = ownPart(address);
  const route = `edit/${questionId}`;
  const named = ROUTE.test(own)
    ? own.replace(ROUTE, (_, before) => before + route)
    : own.includes("?")
      ? own.replace("?", `?${route}&`)
      : `${own}?${route}`;
  const rest = address.slice(own.length);
  return named + (own.includes("?") ? rest : rest.replace("?", "&"));
}
