/*
 * Checks the numbers, the order and the texts of a day from made-up payloads. `dayOf` turns a map
 * of branches and right answers into the payload of day 12, which then goes through `cardOf`,
 * `orderOf`, `encouragements` or `lineOf`. The expected values hold for a goal of 7, so `goal()`
 * has to yield 7 while they run.
 */
import { expect, test } from "vitest";
import type { SummerDayCards } from "../../../content/summer";
import { draw } from "../../../platform/markup";
import { cardOf, orderOf } from "./cards";
import { encouragements } from "./encouragement";
import { lineOf } from "./line-view";
import { firstDay, hasDayBefore } from "./state";

/** Right answers by branch; null for a card that isn't begun. */
function dayOf(answers: Record<string, number | null>, more: Partial<SummerDayCards> = {}): SummerDayCards {
  const tests = Object.entries(answers).map(([branch, correctAnswers]) => {
    // Null becomes a missing object and not a score of 0, since the presence of `pointsAndAwards`
    // is what makes a card count as begun.
    const pointsAndAwards = correctAnswers === null ? undefined : { correctAnswers };
    // The branch doubles as `_id`, so a test can name the practice that stays by its branch. Day
    // 12 matches the `today` that the tests pass, which makes the cards count as today's.
    return [
      branch,
      { practice: { _id: branch, title: "Lines Practice", day: 12, questionsCount: 20, pointsAndAwards } },
    ];
  });
  // `more` comes last, so a case can replace `enrolledDay` as well as add `reachedGoal` or a
  // member.
  return { challengeDay: 12, enrolledDay: 1, tests: Object.fromEntries(tests), ...more };
}

// 3 of 7 gives 428 thousandths after truncation, then 42.8, then 43. With 20 questions the goal of
// 7 is the measure, so 8 right answers are capped at 100 with 0 to go. With 5 questions all 5 are
// enough, and an unknown count falls back to the goal.
test.each([
  [0, 7, 0, 7],
  [1, 20, 14, 6],
  [3, 7, 43, 4],
  [6, 7, 86, 1],
  [2, 3, 67, 1],
  [5, 5, 100, 0],
  [8, 20, 100, 0],
  [4, undefined, 57, 3],
])(
  "%s right answers in a practice of %s questions are %s%%, with %s to go",
  (correctAnswers, questionsCount, percent, left) => {
    const practice = {
      _id: "1",
      title: "Lines Practice",
      questionsCount,
      pointsAndAwards: { correctAnswers },
    };
    expect(cardOf("MAT.ALG", practice)).toMatchObject({ subject: "Algebra", title: "Lines", percent, left });
  },
);

test("complete cards stand last, but for the one that has just been completed", () => {
  // 7 and 9 right answers are complete, 3 and null are not. Within both groups the order of the
  // keys is kept, so "MAT.ALG" returns to the very front once it is the one that stays.
  const cards = dayOf({ "MAT.ALG": 7, "MAT.GEO": 3, "SCI.BIO": 9, "MAT.ARI": null });
  expect(orderOf(cards)).toEqual(["MAT.GEO", "MAT.ARI", "MAT.ALG", "SCI.BIO"]);
  expect(orderOf(cards, "MAT.ALG")).toEqual(["MAT.ALG", "MAT.GEO", "MAT.ARI", "SCI.BIO"]);
});

// In "a small practice done" the 5 answers are below the goal, so `reachedGoal` alone brings the
// winning lines. Half way means more than 3 of 7: 4 and 5 pass, while the 3 in "one behind" does
// not. Without cards there is no first practice whose day could match, so the lines for a missed
// day or a newcomer apply.
test.each([
  ["nothing begun", { a: null, b: null }, {}, /^Ready, Set|^Get 7 correct|^Get in the game|^Don't forget/],
  ["all complete", { a: 7, b: 8 }, {}, /^Winning\. Smart|^What else/],
  ["one complete, one not begun", { a: 7, b: null }, {}, /^Why stop now/],
  ["one complete, one begun", { a: 7, b: 2 }, {}, /^Why stop now/],
  ["all more than half way", { a: 4, b: 5 }, {}, /^Look at you|^Winning! You|^You don’t even/],
  ["a small practice done", { a: 5 }, { reachedGoal: true }, /^Winning\. Smart|^What else/],
  ["one behind", { a: 3, b: 5 }, {}, /^You are on your way! Just a few more questions to reach your goal!$/],
  ["one not begun", { a: null, b: 5 }, {}, /^You are on your way!/],
  ["no card, new here", {}, { enrolledDay: 5 }, /^You’re new here|^You finally/],
  ["no card", {}, {}, /^How many students|^You miss every shot/],
])("cheers a member up with %s", (_, answers, more, expected) => {
  // Looks at the whole group of lines and not at one drawn by chance, so the result is the same on
  // each run.
  for (const line of encouragements(dayOf(answers, more), 12)) expect(line).toMatch(expected);
});

const challenge = (branches: string[], completed: string[]) => ({
  member: { summerChallenge: { branches, completed } },
});

// "Onwards!" is the encouragement given to every case, so finding it shows that no more specific
// line took precedence.
test.each([
  [
    "today, all subjects finished",
    0,
    { "MAT.ALG": 3 },
    challenge(["MAT.ALG"], ["MAT.ALG"]),
    "all the concepts in Algebra!",
  ],
  [
    "today, one finished",
    0,
    { "MAT.ALG": 3 },
    challenge(["MAT.ALG", "MAT.GEO"], ["MAT.GEO"]),
    "Just few more",
  ],
  [
    "today, one finished, and nothing begun",
    0,
    { "MAT.ALG": null },
    challenge(["MAT.ALG", "MAT.GEO"], ["MAT.GEO"]),
    "Onwards!",
  ],
  [
    "today, one finished, and the goal reached",
    0,
    { "MAT.ALG": 7 },
    { reachedGoal: true, ...challenge(["MAT.ALG", "MAT.GEO"], ["MAT.GEO"]) },
    "Onwards!",
  ],
  [
    "today, nothing left",
    0,
    {},
    challenge(["MAT.ALG"], ["MAT.ALG"]),
    "concepts from 1 of your subjects. That's",
  ],
  ["today, no card", 0, {}, {}, "Student has no progress for this day."],
  ["yesterday", 1, { "MAT.ALG": 3 }, {}, "Answer yesterday's questions"],
  ["a past day", 2, { "MAT.ALG": 3 }, {}, "Answer questions from past days"],
  ["a past day without cards", 2, {}, {}, "practice today."],
  ["a past goal", 2, { "MAT.ALG": 7 }, { reachedGoal: true }, "Goal completed!"],
  ["before the member joined", 9, {}, { enrolledDay: 5 }, "when you joined Zembra Korvella."],
])("says what there is to say about a day: %s", (_, daysAgo, answers, more, expected) => {
  const payload = dayOf(answers, more);
  // `lineOf` reads the enrolment day from the state and not from the payload, so it has to be
  // copied over.
  const { enrolledDay = 0 } = payload;
  const line = document.createElement("p");
  const cards = { payload };
  const day = { ...firstDay, today: 12, daysAgo, enrolledDay, cards, order: orderOf(payload) };
  // A line can be a plain string or markup; drawing it first lets both be compared as text.
  draw(lineOf({ ...day, encouragement: "Onwards!" }), line);
  expect(line.textContent).toContain(expected);
});

test("nobody goes back further than to the day on which they joined", () => {
  const day = { ...firstDay, today: 12, enrolledDay: 5 };
  // Six days before day 12 is day 6, which still has day 5 before it. Seven days before is day 5
  // itself, where going back ends.
  expect([6, 7].map((daysAgo) => hasDayBefore({ ...day, daysAgo }))).toEqual([true, false]);
  // Without a known enrolment day the limit is day 1, which is 11 days before day 12.
  expect(hasDayBefore({ ...day, enrolledDay: 0, daysAgo: 11 })).toBe(false);
});
