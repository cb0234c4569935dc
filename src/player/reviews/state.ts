import type { DueSpacedPractice } from "../../assessment/attempts/next-practices";
import type { Outcome } from "../../components/outcome";
import { daysBetween } from "../../platform/dates";
import { timeSince } from "../../runtime/formatting";
import type { FramedReview } from "../checkpoints/state";

export type ListName = "today" | "pending" | "future";

export interface Review {
  testId: string;
  name: string;
  list: ListName;
  /** "today", or a day such as "Mar 12, 2016". */
  due: string;
  /** "2 days ago"; "" before the first. */
  lastReview: string;
  /** Names the concepts whose practice has led to this review. */
  message: string;
}

export interface ReviewsState {
  reviews: Outcome<Review[]>;
  /** The review that is being taken. */
  framed: FramedReview | null;
}

export const firstReviews: ReviewsState = { reviews: "waiting", framed: null };

export function reviewOf(due: DueSpacedPractice, now = new Date()): Review {
  const { practice, answerHistory = [], attendedConcepts = [], today, future } = due;
  const last = answerHistory.at(-1);
  const concepts = attendedConcepts.length === 1 ? "Concept" : "Concepts";
  return {
    testId: practice._id,
    name: (practice.title ?? "").replace("Spaced ", ""),
    list: today ? "today" : future ? "future" : "pending",
    due: dayOf(new Date(due.nextTime ?? ""), now),
    lastReview: last ? timeSince(last.time) : "",
    message:
      attendedConcepts.length > 0
        ? `during practice of ${concepts} ${attendedConcepts.map(({ name }) => name).join(",")}`
        : "",
  };
}

function dayOf(day: Date, now: Date): string {
  if (daysBetween(day, now) === 0) return "today";
  return day.toLocaleDateString("en-US", { month: "short", day: "numeric", year: "numeric" });
}
