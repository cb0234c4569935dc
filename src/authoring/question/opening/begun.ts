import type { Member } from "../../../assessment/member";
import { localStore } from "../../../platform/storage";
import { ownPart } from "../../../runtime/address/page-address";
import { keepLocally } from "../../keep-locally";
import type { BuilderState } from "../state";
import { type Place, placeOf } from "./place";

// From its first save on, the address names a question that was begun here: Back, a reopened tab and the browser's
// history lead to it. Beside the address, the browser keeps where it began, since its quiz takes it as a new one.
// Its list of visited pages opens the address alone, so for questions with a quiz the storage has the same.

interface Kept {
  questionId?: string;
  writtenBy?: Member["uID"];
  /** The address that asked for a new question. */
  begunAt?: string;
}

const kept = (): Kept => history.state ?? {};

const FOR_QUIZZES = "questionsForQuizzes";
const MOST_KEPT = 50;

/** Latest first. Questions that are edited from a quiz have other addresses, even where they were begun here. */
function begunForQuizzes(): (Kept & { address: string })[] {
  try {
    return JSON.parse(localStore.get(FOR_QUIZZES) ?? "[]");
  } catch {
    return [];
  }
}

function keepForQuiz(begun: Kept): void {
  const list = [{ ...begun, address: location.href }, ...begunForQuizzes()].slice(0, MOST_KEPT);
  keepLocally({ [FOR_QUIZZES]: JSON.stringify(list) });
}

/** What the page's address says. A question that was begun here is still a new one. */
export function placeHere(): Place {
  const place = placeOf(location.href);
  const begun = place.testHandle && begunForQuizzes().find(({ address }) => address === location.href);
  if (begun && !kept().questionId) {
    const { address, ...same } = begun;
    history.replaceState({ ...history.state, ...same }, "");
  }
  const { questionId, begunAt = location.href } = kept();
  return place.questionId === questionId ? { ...placeOf(begunAt), questionId: "" } : place;
}

/** What was begun here before the page was loaded anew; empty for a new question. */
export const begunBefore = ({ uID }: Member): string => (kept().writtenBy === uID && kept().questionId) || "";

export function rememberQuestion({ place, question, member, saving }: BuilderState): void {
  const { questionId } = question;
  if (place.questionId && place.encodedIDs.length > 0 && saving.savedAt) forgetConcepts(place);
  if (place.questionId || !questionId || kept().questionId === questionId) return;
  const begun = { questionId, writtenBy: member?.uID, begunAt: kept().begunAt ?? location.href };
  // Within a lesson the address stays: the lesson editor recognises the page by it.
  const address = place.isInLesson ? undefined : naming(questionId, location.href);
  history.replaceState({ ...history.state, ...begun }, "", address);
  if (place.testHandle && !place.isInLesson) keepForQuiz(begun);
}

/** What was stored here has the concepts that its author wants. Those of the address would replace them after a reload. */
function forgetConcepts({ questionId, isInLesson }: Place): void {
  const address = naming(questionId, location.href);
  if (!isInLesson && address !== location.href) history.replaceState(history.state, "", address);
}

/** The address asks for a new question again, or the next reload would look for the one that is gone. */
export function forgetQuestion(): void {
  const { begunAt } = kept();
  const nothing = { questionId: undefined, writtenBy: undefined, begunAt: undefined };
  history.replaceState({ ...history.state, ...nothing }, "", begunAt);
}

const ROUTE = /([?#]|[?&]hash=)(?:create|edit(?=\/|%2f))(?:(?:\/|%2f)[^?&#]*)?(?=[?&#]|$)/i;

/**
 * An address of the question builder, changed so that it opens this question. The concepts that it asked for go: the
 * question has its own by now, and they would replace these.
 */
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
