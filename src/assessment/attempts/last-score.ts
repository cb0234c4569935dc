// Imports nothing that takes its time: the first picture of a report is drawn from it.
import type { TestScore } from "../records";

export interface LastScore {
  testScore: TestScore;
  /** Percent of the goal, or of all questions. */
  percent: number;
  /** When the learner first saw it, so that animations go on from one page to the next. */
  since?: number;
}

const entryName = "lastScore";

/** Keeps how an attempt went for its report, which opens with it and gets the rest from the service. */
export const keepScore = ({ submissions, ...testScore }: TestScore, percent: number): void =>
  keep({ testScore, percent });

function keep(score: LastScore): void {
  try {
    sessionStorage.setItem(entryName, JSON.stringify(score));
  } catch {
    // Without it, the report waits for the service.
  }
}

/** The kept score of the attempt that an address names; null unless it was the last attempt of this tab. */
export function keptScore(address = location.href): LastScore | null {
  try {
    const kept = JSON.parse(sessionStorage.getItem(entryName)!);
    return address.includes(`testScoreID=${kept.testScore._id}`) ? kept : null;
  } catch {
    return null;
  }
}

/** The same, for a page that shows it now. */
export function seenScore(address?: string): Required<LastScore> | null {
  const kept = keptScore(address);
  if (!kept) return null;
  const seen = { since: Date.now(), ...kept };
  keep(seen);
  return seen;
}

export function forgetScore(): void {
  try {
    sessionStorage.removeItem(entryName);
  } catch {
    // A page without storage has kept no score.
  }
}
