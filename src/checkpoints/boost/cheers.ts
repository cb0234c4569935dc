import type { Mark } from "../quiz/state";

/** What a learner hears after each answer. */
const cheers: Record<"right" | "wrong", string[][]> = {
  right: [
    [
      "I knew you would get that one! Woohoo! Just two more to go.",
      "Correct! Your memory is looking sharp!",
      "You made that one look so easy!",
    ],
    ["Keep it up! Just one more question to go!", "Nothing can stop you now!", "Bravo! You nailed it."],
    [
      "You nailed it! Great job on the last one.",
      "Excellent! You should be proud of yourself.",
      "Who did it? YOU did it!",
    ],
  ],
  wrong: [
    [
      "The most important thing is to keep going!",
      "Believe in yourself, you can do it!",
      "Mistakes are proof that you are trying.",
    ],
    [
      "No biggie! Remember this is just a review.",
      "Don't ever give up! Practice makes you stronger.",
      "Nothing else matters when you try your best!",
    ],
    [
      "I bet you'll get this one next time!",
      "With every question, you are improving.",
      "Strive for progress, not perfection!",
    ],
  ],
};

export function cheerFor(question: number, mark: Mark): string {
  const lines = cheers[mark === "right" ? "right" : "wrong"][question - 1] ?? [];
  return lines[Math.floor(Math.random() * lines.length)] ?? "";
}
