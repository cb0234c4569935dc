import type { TestScore } from "../assessment/records";
import { sessionStore } from "../platform/storage";

const entryName = "lastScore";

/** Keeps how an attempt went for its report, which opens with it and gets the rest from the service. */
export function keepScore({ submissions, ...testScore }: TestScore): void {
  try {
    sessionStore.set(entryName, JSON.stringify(testScore));
  } catch {
    // Then the report opens a moment later.
  }
}

/** Null unless it was the last attempt of this tab. */
export function keptScore(testScoreID: string): TestScore | null {
  const kept: TestScore | null = JSON.parse(sessionStore.get(entryName) ?? "null");
  return testScoreID && kept?._id === testScoreID ? kept : null;
}
