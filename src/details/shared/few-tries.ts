import { confirmChoice } from "../../components/confirm-choice";

const FEW = 3;

/** Whoever has few tries left is asked before one of them is used. */
export const wantsToUseTry = async (left: number): Promise<boolean> =>
  left > FEW ||
  confirmChoice({
    text: `There are only ${left} more attempts remaining for you.`,
    yes: "Start Quiz",
    no: "Later",
  });
