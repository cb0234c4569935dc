import { type Store, store } from "../../platform/store";
import { isTryAnother } from "../host/address";
import { logAdsEvent } from "../host/analytics";
import { currentConcept, currentInstance, getTestType } from "../host/player";
import { findSurroundings, type Surroundings } from "../host/windows";
import type { Sheet } from "../sheet/sheet";
import { firstWidget, type Widget } from "./state";

/** One exercise: what it knows, and the page on which it stands. */
export interface Exercise extends Store<Widget> {
  surroundings: Surroundings;
  testType: string;
  /** The concept of the player's question. */
  encodedIds: string;
  questionInstance: string;
  /** TRY ANOTHER has loaded the page. */
  tryAnother: boolean;
  /** Looks whether the page still has the learner's attention. */
  focusPoll?: ReturnType<typeof setInterval>;
}

export const exerciseHere = (): Exercise => ({
  ...store(firstWidget),
  surroundings: findSurroundings(),
  testType: getTestType(),
  encodedIds: currentConcept(),
  questionInstance: currentInstance(),
  tryAnother: isTryAnother(location.href),
});

/** Takes what the learner's step has made of the sheet. */
export function work(exercise: Exercise, sheet: Sheet): void {
  exercise.update({ sheet });
  for (const { kind, ...fields } of sheet.events) log(exercise, kind, fields);
}

export function log(exercise: Exercise, kind: "INTERACT" | "FEEDBACK", fields: object): void {
  const { state, surroundings, testType, encodedIds } = exercise;
  const { question, phone, assisted, sheet } = state();
  if (!question) return;
  const questionType = sheet?.questionType ?? "add";
  logAdsEvent(kind, fields, {
    question,
    questionType,
    testType,
    assisted,
    phone,
    encodedIds,
    ...surroundings,
  });
}

export const logClick = (exercise: Exercise, elementID: string): void =>
  log(exercise, "INTERACT", { elementID, interactionType: "click" });
