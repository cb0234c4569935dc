/*
 * Puts the questions of each concept with a pool to the test by asking them with fixed seeds and
 * having `verdictOn` grade answers to them. `faultsOf` gathers whatever is wrong as text instead
 * of stopping at the first fault, so one run names them all. A concept passes when its list of
 * faults is empty.
 */
import { expect, test } from "vitest";
import { verdictOn } from "../attempts/attempt.ts";
import { concepts } from "../samples/concepts.ts";
import { poolOf, type Question } from "./bank.ts";
import { Dice } from "./dice.ts";
import { wrongInputOf } from "./mistake.ts";

/**
 * A concept with an empty pool is left out, since its test would pass without checking a question.
 */
const taught = concepts.filter(({ encodedID }) => poolOf([encodedID]).length > 0);

test.each(taught.map(({ encodedID, name }) => [name, encodedID]))(
  "%s: whatever numbers come up, its questions are sound",
  (_, encodedID) => {
    // Seeds 0 to 39 give the same draws at each run, so a fault can be reproduced.
    const faults = poolOf([encodedID]).flatMap((question) =>
      Array.from({ length: 40 }, (_, seed) => faultsOf(question, seed)).flat(),
    );
    expect([...new Set(faults)]).toEqual([]);
  },
);

/** The number that an option stands for, where it is a plain one. */
function numberShown(displayText: string): number | undefined {
  // Tags and "@$" go first, because "x = " is cut only from the very start. "x = -\frac{3}{4}"
  // then reads as -0.75; words give undefined.
  const text = displayText.replace(/<[^>]+>|@\$/g, "").replace(/^x = /, "");
  const [, sign, top, bottom] = /^(-?)\\frac\{(\d+)\}\{(\d+)\}$/.exec(text) ?? [];
  if (bottom) return (Number(top) / Number(bottom)) * (sign ? -1 : 1);
  return /^-?\d+(\.\d+)?$/.test(text) ? Number(text) : undefined;
}

function faultsOf(question: Question, seed: number): string[] {
  const dice = new Dice(seed);
  const served = { id: "", question, ...question.ask(dice) };
  const { prepared } = served;
  const draft = served.draft!;
  const graded = (input: string) => verdictOn(served, input)?.correct;

  const faults: string[] = [];
  // Compared with `true` here and `false` below, so a missing verdict is a fault in both cases.
  if (graded(prepared.rightInput) !== true) faults.push("its answer is not accepted");
  const isMistakable = draft.type !== "discussion" && draft.type !== "arithmetic-interactive";
  if (isMistakable && graded(wrongInputOf(served)) !== false)
    faults.push("its sample mistake counts as right");
  if (draft.type === "multiple-choice" || draft.type === "true-false") {
    const options = prepared.shown.responseObjects!;
    const right = options.filter(({ optionKey }) => graded(JSON.stringify([optionKey])));
    if (right.length !== 1) faults.push(`${right.length} options are right`);
    if (draft.type === "multiple-choice" && options.length < 3) faults.push("too few options");
    const values = options
      .map(({ displayText }) => numberShown(displayText))
      .filter((value) => value !== undefined);
    const answer = numberShown(
      options.find(({ optionKey }) => optionKey === right[0]?.optionKey)!.displayText,
    );
    // The right option counts once itself, hence more than 1. Options 0.5 and \frac{1}{2} clash
    // here, though their texts differ.
    if (values.filter((value) => value === answer).length > 1)
      faults.push("a wrong option has the right value");
  }
  if (draft.type === "highlight-the-words" && /\]\][^ ]/.test(draft.stem))
    faults.push("a word to find ends in a sign");
  // Without any "[[" this is undefined, which differs even from 0 comments.
  const blanks = "comments" in draft ? draft.stem.match(/\[\[/g)?.length : undefined;
  if ("comments" in draft && draft.comments.length !== blanks)
    faults.push("blanks and comments differ in number");
  const text = JSON.stringify(draft);
  const oddity = /undefined|NaN|Infinity|\d\.\d{5}|\+ -|- -|\$\$|(^|[^\d.])1x|\$[a-z]{3}/.exec(text);
  if (oddity) faults.push(`it reads "${text.slice(Math.max(0, oddity.index - 30), oddity.index + 20)}"`);
  return faults.map((fault) => `${question.level}: ${"stem" in draft ? draft.stem : ""}: ${fault}`);
}
