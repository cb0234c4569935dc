import { type Answered, isRight } from "../../../questions/again/answered";
import { type Level, levelOf } from "../answers/state";

export interface LevelCount {
  right: number;
  total: number;
}

/** How many answers there are at each level, and how many of them are right. */
export function levelCounts(answers: Answered[]): Record<Level | "all", LevelCount> {
  const count = (level: Level): LevelCount => {
    const own = answers.filter((answer) => levelOf(answer) === level);
    return { right: own.filter(isRight).length, total: own.length };
  };
  const levels = { easy: count("easy"), medium: count("medium"), hard: count("hard") };
  const sum = (part: keyof LevelCount) => Object.values(levels).reduce((sum, level) => sum + level[part], 0);
  return { all: { right: sum("right"), total: sum("total") }, ...levels };
}
