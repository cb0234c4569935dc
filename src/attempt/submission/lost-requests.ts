import { lostRequests } from "../../runtime/requests/retry";

type Lost = "answer" | "question" | "submission" | `answer ${number}`;

const lost = new Map<Lost, () => void>();

/**
 * Keeps what a lost request was to do. The page has one retry slot, and several requests may be lost
 * together: the slot repeats them all, answers first.
 */
export function keepLost(name: Lost, repeat: () => void): void {
  lost.set(name, repeat);
  lostRequests.queue = { param: null, retryCallback: repeatLost };
}

export function forgetLost(name?: Lost): void {
  if (name) lost.delete(name);
  else lost.clear();
}

export function repeatLost(): void {
  const names = [...lost.keys()].sort();
  const repeats = names.map((name) => lost.get(name)!);
  lost.clear();
  for (const repeat of repeats) repeat();
}

export function holdsLostAnswers(): boolean {
  return [...lost.keys()].some((name) => name !== "question");
}
