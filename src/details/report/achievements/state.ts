import type { TestScore } from "../../../assessment/records";
import { answersOf } from "../answers/state";
import { levelCounts } from "../levels/state";

export interface Achievement {
  type: "streak-stat" | "time-stat" | "hardQuestion-stat" | "score-stat" | "question-stat";
  /** What is achieved, in a sentence that begins with `text`. */
  text: string;
  achieved: string;
}

/** What an attempt has to be proud of, compared with the earlier ones; nothing where none of it is new. */
export function achievementsOf(testScore: TestScore, concept: string): Achievement[] {
  const { statistics, pointsAndAwards, activityDuration, duration = 0 } = testScore;
  const { highestStreak, highestScore, increasedQuestionLevels = {} } = statistics ?? {};
  const more = moreQuestions(increasedQuestionLevels);
  if (!highestStreak && !highestScore && !more) return [];

  const hard = levelCounts(answersOf(testScore)).hard.right;
  const { correctAnswers = 0, goal = 0 } = pointsAndAwards ?? {};
  const time = correctAnswers >= goal && roundedUp(activityDuration || duration);
  const lines: [Achievement["type"], string, string | false | undefined][] = [
    ["streak-stat", "You earned your", highestStreak && "highest streak."],
    ["time-stat", "You finished the concept in", time && `under ${time} .`],
    ["hardQuestion-stat", "You answered", hard > 0 && `${hard} hard question${hard > 1 ? "s" : ""} .`],
    ["score-stat", "Best performance yet in", highestScore && `${concept}.`],
    ["question-stat", "You answered", more],
  ];
  return lines.flatMap(([type, text, achieved]) => (achieved ? [{ type, text, achieved }] : []));
}

function moreQuestions(levels: Record<string, number>): string {
  const [hard, medium] = [levels.hard, levels.medium].map((count) => Math.trunc(Number(count)) || 0);
  const [count, level] = hard! >= medium! ? [hard!, "hard"] : [medium!, "medium"];
  return count > 0 ? `${count} more ${level} question${count > 1 ? "s" : ""}` : "";
}

/** Rounded up, so that no time is shown that the learner didn't reach. */
function roundedUp(seconds: number): string {
  if (!(seconds > 0)) return "";
  const [count, unit] = seconds < 60 ? [Math.ceil(seconds), "sec"] : [Math.ceil(seconds / 60), "min"];
  return `${count} ${unit}${count === 1 ? "" : "s"}`;
}
