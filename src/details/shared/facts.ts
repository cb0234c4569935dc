// What the page says of a test, in numbers.

import { isMakersOwn } from "../../assessment/owner";
import type { Test } from "../../assessment/records";
import { policyValue } from "../../attempt/policies";

/** The numbers of a quiz, or of a practice that isn't adaptive. */
export interface Counts {
  questions: number;
  /** 0 without a limit. */
  tries: number;
  /** 0 without a limit. */
  minutes: number;
}

/** A practice of the maker's may have hundreds of questions, of which one attempt asks no more than these. */
const MOST_QUESTIONS = 15;
const MINUTES_A_QUESTION = 2;

export function countsOf(test: Test): Counts {
  const isMakers = isMakersOwn(test);
  const all = test.questionsCount ?? 0;
  const questions = isMakers ? Math.min(MOST_QUESTIONS, all) : all;
  const limit = Math.round(numberIn(test, "timelimit") / 6) / 10;
  return {
    questions,
    tries: Math.trunc(numberIn(test, "noofattempts")),
    minutes: limit || (isMakers ? MINUTES_A_QUESTION * questions : 0),
  };
}

const numberIn = ({ policies }: Test, name: string) => Number(policyValue(policies, name)) || 0;

/** Infinity without a limit. A quiz that goes on is a try to take, though some services count it already. */
export function triesLeft(test: Test): number {
  const { tries } = countsOf(test);
  const left = Math.max(test.goesOn ? 1 : 0, tries - (test.attemptsCount ?? 0));
  return tries > 0 ? left : Number.POSITIVE_INFINITY;
}

/** A practice goes by the name that it has in its collection. */
export const titleOf = ({ testType, conceptCollection, title = "" }: Test): string =>
  (testType?.name === "practice" && conceptCollection?.title) || title;

/** Whether it chooses questions by the learner's skill, up to a goal of right answers. All others have a fixed order. */
export const isAdaptive = (test: Test): boolean => isMakersOwn(test) && test.testType?.name === "practice";
