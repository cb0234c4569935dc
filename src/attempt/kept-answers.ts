import type { TestScore } from "../assessment/records";
import { localStore } from "../platform/storage";
import { decryptData, encryptData } from "../runtime/encoding";
import { attemptToSubmit } from "./submitted-attempt";

// Answers that travel with the attempt alone would be gone with the page. The phone keeps them until the
// attempt is submitted, and gives them back when its learner goes on with it.

const nameOf = ({ _id }: TestScore) => `answers of ${_id}`;

export function keepAnswers(attempt: TestScore): void {
  // Enciphered, for the record knows the right answers.
  const record = encryptData(JSON.stringify(attemptToSubmit(attempt, "quiz")));
  try {
    if (record) localStore.set(nameOf(attempt), record);
  } catch {
    // Without storage, the page still has them.
  }
}

export const forgetAnswers = (attempt: TestScore): void => localStore.remove(nameOf(attempt));

function keptOf(attempt: TestScore): Partial<TestScore> {
  try {
    return JSON.parse(decryptData(localStore.get(nameOf(attempt))) ?? "{}");
  } catch {
    return {};
  }
}

/** Puts into a started attempt the kept answers that the service has not got. False when there are none. */
export function restoreAnswers(attempt: TestScore): boolean {
  const kept = keptOf(attempt);
  attempt.submissions ??= [];
  let isAny = false;
  for (const answer of kept.submissions ?? []) {
    const place = attempt.submissions.find(({ sequence }) => sequence === answer.sequence);
    if (!answer.answered || place?.answered) continue;
    isAny = true;
    if (place) Object.assign(place, answer);
    else attempt.submissions.push(answer);
    if (answer.correct && attempt.pointsAndAwards) {
      attempt.pointsAndAwards.correctAnswers = (attempt.pointsAndAwards.correctAnswers ?? 0) + 1;
    }
  }
  if (!isAny) return false;
  attempt.streak ||= kept.streak;
  attempt.topStreak = Math.max(attempt.topStreak ?? 0, kept.topStreak ?? 0);
  attempt.nextSequence =
    attempt.submissions.find(({ answered }) => !answered)?.sequence ?? attempt.nextSequence;
  return true;
}
