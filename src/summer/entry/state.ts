import { twoDigits } from "../../platform/dates";
import type { RequestFailure } from "../../runtime/requests/fetch-reply";

export interface EntryState {
  /** The member has accepted, and the service hasn't answered yet. */
  isJoining: boolean;
  failure: RequestFailure | null;
  /** The time by which the countdown is drawn. */
  now: number;
}

export const firstEntry: EntryState = { isJoining: false, failure: null, now: 0 };

/** "09:04:05:06": days, hours, minutes, seconds. */
export function remainingTime(start: number, now: number): string {
  const seconds = Math.max(0, Math.floor((start - now) / 1000));
  const parts = [seconds / 86400, (seconds / 3600) % 24, (seconds / 60) % 60, seconds % 60];
  return parts.map((part) => twoDigits(Math.floor(part))).join(":");
}
