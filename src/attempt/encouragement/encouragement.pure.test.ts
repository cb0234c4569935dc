/*
 * Checks which encouragement `newEncMessages` picks by streak, verdict, difficulty and subject.
 * Each test gets fresh messages, but all share one `testData` record, whose `contextEID` is read
 * at every `get`.
 */
import { beforeEach, expect, test } from "vitest";
import { getTestData } from "../record";
import { type EncMessages, type EncouragedAnswer, newEncMessages } from "./encouragement";
import { correct, streak, wrong } from "./texts";

const testData = getTestData();

let encMessages: EncMessages;
beforeEach(() => {
  encMessages = newEncMessages();
  testData.contextEID = "SCI.BIO.100";
});

const say = (answer: Partial<EncouragedAnswer>, times = 1) =>
  Array.from({ length: times }, () => encMessages.get({ streak: 1, correct: true, ...answer }));

test("a run of right answers has texts of its own, in their order", () => {
  expect(say({ streak: 2 }, 3)).toEqual([streak[2]![0], streak[2]![1], streak[2]![0]]);
  // The streak is looked up before the verdict, so even a wrong answer gets a streak line.
  expect(streak[4]).toContain(say({ streak: 4, correct: false })[0]);
  expect(correct).toContain(say({ streak: 11 })[0]);
});

test("every text comes once before any comes again, and never twice in a row", () => {
  // Picks are random, so many fresh rounds are needed to expose a repeat, above all where call 26
  // starts the second round.
  for (let page = 0; page < 50; page++) {
    encMessages = newEncMessages();
    const said = say({}, 51);
    expect(new Set(said.slice(0, 25)).size).toBe(25);
    expect(new Set(said.slice(25, 50)).size).toBe(25);
    expect(said).not.toContain("That was a hard question, nice job!");
    expect(said.some((text, index) => text === said[index - 1])).toBe(false);
  }
  const all = [correct, wrong, ...Object.values(streak)].flat();
  expect(new Set(all).size).toBe(all.length);
});

test("a hard question and the first mistake in mathematics have their own word, once", () => {
  // `correct` has 26 texts, so 26 calls make exactly one round; a 27th could bring the line back.
  const [first, ...later] = say({ difficultyLevel: "hard" }, 26);
  expect(first).toBe("That was a hard question, nice job!");
  expect(later).not.toContain(first);

  testData.contextEID = "MAT.ALG.130,SCI.BIO.100";
  const tip = "Try scratchpad as a tool.";
  expect(say({ correct: false, streak: 0 }, 15).indexOf(tip)).toBe(0);
});
