/*
 * Checks how questions are split among the sets of a quiz, ordered, cut to a limit, sorted and
 * credited to an author. The tests hand plain objects to the functions of ./state and compare
 * mostly ids, so they need neither a page nor the store.
 */
import { expect, test } from "vitest";
import type { AuthoredQuestion } from "../../../assessment/authored";
import { newQuiz } from "../quiz";
import { chosenIn, questionsOfSet, rowsOf, sorted } from "./state";

const question = (_id: string, more: Partial<AuthoredQuestion> = {}): AuthoredQuestion => ({ _id, ...more });
const ids = (rows: { id: string }[]) => rows.map(({ id }) => id);

test("a set's questions are its part of the quiz, also after one was deleted", () => {
  const set = (encodedID: string, count: number) => ({ type: "questionset" as const, encodedID, count });
  // A takes the first two ids, so B starts at index 2 and takes three.
  const quiz = { ...newQuiz, itemsInput: [set("A", 2), set("B", 3)], totalItems: ["1", "2", "3", "4", "5"] };
  expect(questionsOfSet(quiz, "B")).toEqual(["3", "4", "5"]);
  expect(questionsOfSet(quiz, "C")).toEqual([]);

  // "gone" isn't among the quiz's items, so A yields two ids, not its count of 3. B must still
  // start at 2; going by the count, it would lose "3".
  const picked = { ...set("A", 3), items: ["1", "gone", "2"] };
  const rest = { ...quiz, itemsInput: [picked, set("B", 3)] };
  expect(questionsOfSet(rest, "A")).toEqual(["1", "2"]);
  expect(questionsOfSet(rest, "B")).toEqual(["3", "4", "5"]);
});

test("those of the quiz come first, in its order, then the one that was just written", () => {
  const rows = rowsOf(
    ["1", "2", "3", "4", "5"].map((id) => question(id)),
    ["4", "2"],
    "5",
  );
  // The others come in reverse, 5, 3, 1, and the wanted "5" is marked as chosen.
  expect(ids(rows)).toEqual(["4", "2", "5", "3", "1"]);
  expect(ids(chosenIn(rows))).toEqual(["4", "2", "5"]);
});

test("of very many questions, 500 are shown, and none of the quiz is missing", () => {
  const many = Array.from({ length: 520 }, (_, index) => question(`q${index}`));
  // q519 would stand beyond the limit, but the quiz's own are put in front before the cut.
  const rows = rowsOf(many, ["q7", "q519", "q0"]);
  expect(rows).toHaveLength(500);
  expect(ids(chosenIn(rows))).toEqual(["q7", "q519", "q0"]);
});

test("a sort puts alike rows together, and leaves them in their order", () => {
  const levels = ["medium", "easy", "hard", "easy"] as const;
  const rows = rowsOf(
    levels.map((level, id) => question(`${id}`, { tags: { level } })),
    ["0", "1", "2", "3"],
  );
  // Levels sort as words: easy, hard, medium. Descending turns the groups around, not the rows
  // within them, so "1" stays before "3".
  expect(ids(sorted(rows, { column: "difficulty", isDescending: false }))).toEqual(["1", "3", "2", "0"]);
  expect(ids(sorted(rows, { column: "difficulty", isDescending: true }))).toEqual(["0", "2", "1", "3"]);
});

test("authors are told by name, and the maker's as one", () => {
  const owners = [
    { firstName: "<b>Jo</b>", lastName: "Ray" },
    { firstName: "Zoe", asmtGroups: ["zembra"] },
  ];
  const rows = rowsOf(
    owners.map((owner, id) => question(`${id}`, { owner })),
    ["0", "1"],
  );
  expect(rows.map(({ author }) => author)).toEqual(["<b>Jo</b> Ray", "Zembra"]);
});
