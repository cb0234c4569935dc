import type { Outcome } from "../../../components/outcome";
import { getAllBranches } from "../../../content/catalogue";
import type { StudentDay, StudentWeekReport, SummerFinalReport } from "../../../content/summer";

export interface StudentCard {
  id: string;
  report: Outcome<Progress>;
  /** The coach has asked for all subjects of a student who practises many. */
  showsAll?: boolean;
  message: Message;
}

/** What a card tells of its student. */
export interface Progress {
  /** False for a student without a challenge, who then has a name alone. */
  takesPart: boolean;
  name: string;
  firstName: string;
  /** The student has reached today's goal, or once the summer is over, that of any day. */
  hasStar: boolean;
  rings: { subject: string; percent: number }[];
  /** From Monday up to today. */
  week: ("attempted" | "added" | "")[];
  /** Shown in place of the week once the summer is over. */
  days: { practised: number; reached: number };
}

/** Takes up the room of a report that is still to come. */
export const unknownProgress: Progress = {
  takesPart: true,
  name: "Anna",
  firstName: "Anna",
  hasStar: false,
  rings: [],
  week: [],
  days: { practised: 0, reached: 0 },
};

export type Choice = "choice1" | "choice2" | "choice3";

/** A few words to the student. */
export interface Message {
  choice: Choice;
  /** In the coach's own words. */
  own: string;
  isSending: boolean;
  notice: { isRefusal: boolean; text: string } | null;
}

export const firstMessage: Message = { choice: "choice1", own: "", isSending: false, notice: null };

export const readyMade = {
  choice1: "Get that star today! You got this.",
  choice2: "Go for the gold. You are almost there!",
};

/** The text to send, or what is wrong with it. */
export function written({ choice, own }: Message): { text: string } | { refusal: string } {
  if (choice !== "choice3") return { text: readyMade[choice] };
  if (own === "") return { refusal: "Oops. You forgot to enter the message." };
  if (own.length >= 512) return { refusal: "Message is longer than 512 characters" };
  // Pasting may cut a character such as an emoji in half, which `encodeURI` refuses. The encoder replaces it.
  return { text: encodeURI(new TextDecoder().decode(new TextEncoder().encode(own))) };
}

/** `goal` counts for practices that name none of their own: one with few questions has a smaller one. */
export function progressOfWeek(
  report: NonNullable<StudentWeekReport["summerChallenge"]>,
  goal: number,
): Progress {
  const { results = {}, challengeDay = "", branches = [] } = report;
  const today = results[challengeDay];
  const practised = (today?.concepts ?? []).map(({ conceptNode, pointsAndAwards }) => ({
    subject: conceptNode?.branch?.name ?? "",
    percent: whole(((pointsAndAwards?.correctAnswers ?? 0) / (pointsAndAwards?.goal || goal)) * 100),
  }));
  const chosen = branches.map(({ name }) => ({ subject: name, percent: 0 }));
  const days = Object.keys(results).sort((one, other) => Number(one) - Number(other));
  return {
    takesPart: Object.keys(report).length > 0,
    ...nameOf(report),
    hasStar: Boolean(today?.reachedGoal),
    rings: inOrder(practised.length > 0 ? practised : chosen),
    week: days.slice(0, 7).map((day) => markOf(results[day]!)),
    days: { practised: 0, reached: 0 },
  };
}

function markOf({ reachedGoal, concepts = [] }: StudentDay): "attempted" | "added" | "" {
  if (reachedGoal) return "attempted";
  return concepts.length > 0 ? "added" : "";
}

export function progressOfSummer(
  report: Partial<NonNullable<SummerFinalReport["summerChallenge"]>>,
): Progress {
  const {
    noOfDaysPracticed = 0,
    noOfGoalHit = 0,
    averageScores = [],
    branchAndConceptPracticed = {},
  } = report;
  const scores = averageScores.map(({ name, averageScore }) => ({
    subject: name,
    percent: whole(averageScore || 0),
  }));
  const practised = Object.keys(branchAndConceptPracticed).map((subject) => ({ subject, percent: 0 }));
  return {
    takesPart: Object.keys(report).length > 0,
    ...nameOf(report),
    hasStar: noOfGoalHit > 0,
    rings: scores.length > 0 ? scores : practised,
    week: [],
    days: { practised: noOfDaysPracticed, reached: noOfGoalHit },
  };
}

const whole = (percent: number): number => Math.round(Math.min(100, Math.max(0, percent)));

export function nameOf({
  userFirstName = "",
  userLastName = "",
}: {
  userFirstName?: string;
  userLastName?: string;
}) {
  return { firstName: userFirstName, name: `${userFirstName} ${userLastName}`.trim() };
}

/** In the order of the catalogue. A subject's name may say more than the catalogue's. */
function inOrder(rings: Progress["rings"]): Progress["rings"] {
  const names = getAllBranches().map(({ name }) => name);
  const rankOf = (subject: string) => names.findIndex((name) => subject.includes(name)) + 1 || Infinity;
  return [...rings].sort((one, other) => rankOf(one.subject) - rankOf(other.subject) || 0);
}
