import { daysBetween } from "../../platform/dates";
import type { SpacedSchedule } from "../records";

/** How well a concept sits in memory; "" where no review of it is planned. */
export type ReviewState = "strong" | "due_for_review" | "overdue" | "";

export function reviewState(schedule: SpacedSchedule | null | undefined, now = new Date()): ReviewState {
  const days = daysBetween(new Date(schedule?.nextTime ?? ""), now);
  if (Number.isNaN(days)) return "";
  if (days < 0) return "strong";
  return days <= 1 ? "due_for_review" : "overdue";
}
