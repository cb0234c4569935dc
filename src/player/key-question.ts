import type { AnswerResult } from "../assessment/records";
import { player, update } from "./store";

/** How often a page cheers at most, so that it stays special. */
const MOST_CHEERS = 2;
const FLY = 200;
const STAY = 5000;

let cheers = 0;
let steps: ReturnType<typeof setTimeout>[] = [];

/** In the summer challenge, a right answer to one of its key questions is cheered. */
export function checkKeyQuestionsEnvCond({ correct }: AnswerResult): boolean {
  const { testScoreObj, keyQuestion } = player().attempt;
  const isSummerAttempt = testScoreObj?.attemptType?.includes("SC") ?? false;
  return cheers < MOST_CHEERS && isSummerAttempt && keyQuestion === true && correct === true;
}

export function keyQuestionAnim(): void {
  cheers += 1;
  const cheer = { variant: 1 + Math.floor(Math.random() * 3), move: "", isShown: false } as const;
  const flying = { ...cheer, move: "bounceInDown" } as const;
  update({ question: { cheer } });
  steps = [
    setTimeout(() => update({ question: { cheer: flying } }), FLY),
    setTimeout(() => update({ question: { cheer: { ...flying, isShown: true } } }), 2 * FLY),
    setTimeout(removeKeyQuestionAnim, FLY + STAY),
  ];
}

/** Ends the cheer: it flies out, or is gone at once when the page goes too. */
export function removeKeyQuestionAnim(): void {
  const { question, ending } = player();
  if (!question.cheer || question.cheer.move === "bounceOutUp") return;
  for (const step of steps) clearTimeout(step);
  const leaves = question.cheer.move !== "" && !ending.isSubmitting;
  update({ question: { cheer: leaves ? { ...question.cheer, move: "bounceOutUp" } : null } });
  if (leaves) steps = [setTimeout(() => update({ question: { cheer: null } }), 1000)];
}
