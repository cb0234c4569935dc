import { reviewState } from "../../assessment/attempts/review";
import type { SpacedSchedule, Test } from "../../assessment/records";
import { scoreBand } from "../../runtime/score-band";

/** What the service says of a practice and its visitor. */
export interface Standing {
  test: Test;
  spacedSchedule?: SpacedSchedule;
}

export type Visitor =
  | "teacher"
  /** A member who has practised here. */
  | "returning"
  | "new"
  | "guest"
  /** A guest who has to sign in before they practise. */
  | "used-up";

export function visitorOf({ test }: Standing, isTeacher: boolean): Visitor {
  if (!test.userLogin) return test.freeAttempts ? "guest" : "used-up";
  if (isTeacher) return "teacher";
  return test.pointsAndAwards ? "returning" : "new";
}

/** Percent of the goal; more than 100 for whoever went on. */
export function percentOf({
  pointsAndAwards,
  questionsCount,
}: Pick<Test, "pointsAndAwards" | "questionsCount">) {
  const goal = pointsAndAwards?.goal || questionsCount;
  return goal ? Math.round(((pointsAndAwards?.correctAnswers ?? 0) * 100) / goal) : 0;
}

/** How the concept sits in the member's memory. */
export interface Memory {
  isDue: boolean;
  message: string;
  label: string;
  icon: string;
  /** The name of the message in analytics. */
  name: string;
}

export function memoryOf(
  schedule: SpacedSchedule | undefined,
  { isUsedUp = false, now = new Date() } = {},
): Memory | null {
  const state = reviewState(schedule, now);
  if (!state) return null;
  if (state === "strong") {
    const label = isUsedUp ? "Restart" : "Keep practicing";
    return { isDue: false, message: "Strong", label, icon: "icon-boost-strong", name: "boost-strong" };
  }
  const isOverdue = state === "overdue";
  const name = isOverdue ? "boost-overdue" : "boost-due";
  const message = isOverdue ? "Review overdue" : "Due for review";
  return { isDue: true, message, label: "Boost your memory", icon: `icon-${name}`, name };
}

/** All that the badge shows of a standing. */
export interface Face {
  /** How much of the ring is filled. */
  percent: number;
  /** Shown in the ring in place of the percentage. */
  minutes?: number;
  /** Without a message, the badge shows the concept's name. */
  message?: string;
  icon?: string;
  narrowIcon: string;
  ring: string;
  /** Without these labels, the page's own words stand there. */
  label?: string;
  narrowLabel?: string;
  memory?: Memory | null;
}

/** Seconds. */
const USUAL_TIME = 600;

const beginning = { percent: 0, narrowIcon: "icon-running", ring: "" };

export function faceOf(standing: Standing, visitor: Visitor, now = new Date()): Face {
  const { test, spacedSchedule } = standing;
  if (visitor !== "returning") {
    const time = (visitor !== "used-up" && test.eta) || USUAL_TIME;
    return { ...beginning, minutes: Math.floor(time / 60) };
  }
  const percent = percentOf(test);
  const isUsedUp = test.availableQuestionsCount === 0;
  const missing = isUsedUp ? undefined : test.pointsAndAwards?.answersToComplete;
  if (percent === 0 && missing === 0) return beginning;

  if (spacedSchedule) {
    const memory = memoryOf(spacedSchedule, { isUsedUp, now });
    const label = memory?.label;
    return { ...plain(percent), ...(label && { label, narrowLabel: label }), memory };
  }
  const face = faceOfScore(percent, missing);
  return isUsedUp ? { ...face, label: "Restart", narrowLabel: "Restart" } : face;
}

const plain = (percent: number): Face => ({
  percent,
  message: "",
  icon: "icon-running",
  narrowIcon: "icon-running",
  ring: "limegreen",
  label: "Try again",
  narrowLabel: "Retry",
});

function faceOfScore(percent: number, missing = 0): Face {
  const more = { label: `Get ${missing} more correct`, narrowLabel: "Keep Going" };
  const band = { ...plain(percent), ring: scoreBand(percent).name };
  if (percent >= 100) {
    return {
      ...band,
      message: "Superstar!",
      icon: "icon-star",
      label: "Keep Going",
      narrowLabel: "Keep Going",
    };
  }
  if (percent >= 85) {
    return { ...band, message: "Great job!", icon: "icon-trophy", narrowIcon: "icon-grps_report", ...more };
  }
  return percent > 0 || missing > 0 ? { ...band, message: "Improve your score.", ...more } : plain(percent);
}
