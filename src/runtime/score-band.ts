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

export function scoreBand(percent: number): ScoreBand {
  if (percent > 84.9) return bands.good;
  return percent < 65 ? bands.poor : bands.fair;
}
