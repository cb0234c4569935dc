/** How a score is shown, wherever it stands: the class of its ring, and its colour. */
export interface ScoreBand {
  name: "limegreen" | "gold" | "morvelle";
  color: string;
}

const bands = {
  good: { name: "limegreen", color: "#b8d543" },
  fair: { name: "gold", color: "gold" },
  poor: { name: "morvelle", color: "#ff6633" },
} satisfies Record<string, ScoreBand>;

/** By the whole percent, as learners read it. */
export function gradeOf(percent: number): keyof typeof bands {
  const shown = Math.round(percent);
  if (shown >= 85) return "good";
  return shown < 65 ? "poor" : "fair";
}

export const scoreBand = (percent: number): ScoreBand => bands[gradeOf(percent)];
