import { USUAL_GOAL } from "../../assessment/goal";
import type { TestScore } from "../../assessment/records";
import { percentOf } from "../../components/tries";
import type { NotificationState, Standing } from "./standing";
import { leadsToAssignment, type TextId, texts } from "./texts";

/** The kind of page that the notice stands on. */
export type Referrer = "PRACTICE_MODALITY" | "VIMBO" | "SIMULATIONS" | "VORBUNDS" | "MODALITY" | "EMBED_VIEW";

export interface NoticeState {
  theme: "alert" | "green" | "teal";
  textId: TextId;
  text: string;
  leadsToAssignment: boolean;
  canTurnIn: boolean;
  /** Something was handed in before, and a new score may take its place. */
  isAgain: boolean;
  assignmentTurningIn: boolean;
  /** Why turning in failed; "" when it didn't. */
  trouble: string;
  /** What turning in is for; "" where that is plain. */
  explanation: string;
  isExplained: boolean;
}

const prefixes = { PRACTICE_MODALITY: "practice_", VIMBO: "vimbo_", SIMULATIONS: "simulations_" } as const;

export interface NoticePlace {
  referrer?: Referrer;
  isAttemptView?: boolean;
}

type Facts = Pick<Standing, "dudDate" | "assignDueDate" | "completedDate" | "score" | "multipleAssignments">;

const explanations = {
  first: "You must turn in the practice and quiz scores to complete your assignments.",
  again: "You will need to turn in the practice again to update your old score.",
};

/** Null when there is nothing to tell. */
export function noticeOf(state: NotificationState, facts: Facts, place: NoticePlace): NoticeState | null {
  if (state === "notificationState_NoState") return null;
  const isPractice = place.referrer === "PRACTICE_MODALITY";
  const isTurnedIn = themeOf(state) === "green";
  const due = facts.dudDate === "Invalid Date" ? facts.assignDueDate?.toDateString() : facts.dudDate;
  const textId = textFor(state, facts, place, Boolean(due));
  const date = /Due/.test(textId) ? due : facts.completedDate;
  // The service doesn't always know when something was turned in.
  const words = date === "Invalid Date" ? texts[textId].replace(" on: ##date##", "") : texts[textId];
  return {
    theme: themeOf(state),
    textId,
    text: words.replace("##date##", () => date ?? "").replace("##score##", () => `${facts.score}`),
    leadsToAssignment: leadsToAssignment(textId),
    canTurnIn: isPractice ? Boolean(place.isAttemptView) : !isTurnedIn && !prefixOf(place),
    isAgain: isTurnedIn,
    assignmentTurningIn: false,
    trouble: "",
    explanation: isPractice && place.isAttemptView ? explanations[isTurnedIn ? "again" : "first"] : "",
    isExplained: false,
  };
}

const prefixOf = ({ referrer }: NoticePlace) => prefixes[referrer as keyof typeof prefixes] ?? "";

function themeOf(state: NotificationState): NoticeState["theme"] {
  if (state === "notificationState_AssignedDue") return "alert";
  return state === "notificationState_AssignedNotTurnedIn" ? "teal" : "green";
}

/** Each state has its text here, or does not compile. */
function textFor(
  state: Exclude<NotificationState, "notificationState_NoState">,
  facts: Facts,
  place: NoticePlace,
  hasDate: boolean,
): TextId {
  const prefix = prefixOf(place);
  if (state === "notificationState_AssignedDue")
    return hasDate ? `${prefix}${state}` : "notificationState_AssignedDueWithoutDate";
  if (state === "notificationState_AssignedNotTurnedIn") return `${prefix}${state}`;
  if (prefix && !(prefix === "practice_" && place.isAttemptView))
    return `${prefix}notificationState_AssignedAndTurnedIn`;
  if (state === "notificationState_AssignedAndTurnedIn" && prefix && facts.multipleAssignments === 1)
    return "practice_notificationState_attempt_AssignedAndTurnedIn";
  if (state === "notificationState_DueAndTurnedIn" && !hasDate)
    return "notificationState_AssignedAndTurnedIn";
  return state;
}

/** Whole percent: of a practice the way to its goal, of a quiz its right answers. */
export function scoreOf({ test, pointsAndAwards, score, questionsCount }: TestScore): number {
  const { correctAnswers, goal } = pointsAndAwards ?? {};
  const reached =
    test?.testType?.name === "quiz" || correctAnswers === undefined
      ? percentOf({ score, questionsCount })
      : Math.round((100 * correctAnswers) / (goal || USUAL_GOAL));
  return Math.min(100, reached);
}
