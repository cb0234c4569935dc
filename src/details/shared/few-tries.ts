import type { Test } from "../../assessment/records";
import { confirmChoice } from "../../components/confirm-choice";
import { triesLeft } from "./facts";

const FEW = 3;

/** Asks a learner with few tries left whether to use one now. A quiz that goes on needs none. */
export async function wantsToUseTry(test: Test): Promise<boolean> {
  const left = triesLeft(test);
  if (test.goesOn || left > FEW) return true;
  return confirmChoice({
    text: `There are only ${left} more attempts remaining for you.`,
    yes: "Start Quiz",
    no: "Later",
  });
}
