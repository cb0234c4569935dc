// A line after an answer. Each is true of everybody who can get it, and right for a child and a grown-up.

export const correct = [
  "Exactly right.",
  "Nicely done.",
  "You've got it.",
  "Good thinking.",
  "That's the one.",
  "Right on target.",
  "Yes, that works.",
  "Well worked out.",
  "A good answer.",
  "That was a hard question, nice job!",
  "Clear head, right answer.",
  "Good work. Keep going.",
  "That one is yours.",
  "Problem solved.",
  "Spot on.",
  "Good eye.",
  "Steady does it.",
  "That adds up.",
  "You found it.",
  "Smart move.",
  "Right you are.",
  "That deserves a smile.",
  "Solid work.",
  "Right! On you go.",
  "Correct, and well earned.",
  "You know your stuff.",
];
/** The index of the line for a right answer to a hard question. No other question gets it. */
export const HARD_QUESTION = 9;

export const wrong = [
  "Not yet. You'll get there.",
  "Try scratchpad as a tool.",
  "Mistakes are how we learn.",
  "Take your time with the next one.",
  "That happens to everyone.",
  "Worth a second look.",
  "Every try teaches you something.",
  "Take a breath, then go on.",
  "Giving it a go counts.",
  "One wrong turn, still on the way.",
  "Keep at it. It gets easier.",
  "Nobody gets them all.",
  "Stay curious: why was it wrong?",
  "The next one is a fresh start.",
  "Slow and steady gets there, too.",
];
/** The index of the line that comes first in mathematics. */
export const SCRATCHPAD = 1;

/** Lines for several right answers in a row, by their number. */
export const streak: Record<number, string[]> = {
  2: ["Two in a row!", "That's two. Nice rhythm."],
  3: ["What a feeling!<br/>Keep believing!", "Three in a row!"],
  4: ["Four in a row. You're rolling!", "Four straight. Lovely."],
  5: ["Five in a row. High five!", "Five straight. Strong work.", "That makes five. Keep it up!"],
  6: ["Six in a row. On fire!", "Six straight. Well focused."],
  7: ["Lucky seven? No, you earned it.", "Seven in a row!"],
  8: ["Eight in a row. Great!", "Eight straight. What a run!", "That's eight. Enjoy it."],
  9: ["Nine in a row. Wow!", "Nine straight. One more makes ten."],
  10: ["A perfect 10!", "Ten in a row. Take a bow!"],
};
