import { confirmChoice } from "../../components/confirm-choice";

const FEW = 3;

/** Asks a learner with few tries left whether to use one now. */
export const wantsToUseTry = async (left: number): Promise<boolean> =>
  left > FEW ||
  confirmChoice({
    text: `There are only ${left} more attempts remaining for you.`,
    yes: "Start Quiz",
    no: "Later",
  });
