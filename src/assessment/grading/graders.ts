import { log } from "../../runtime/log";
import type { QuestionTypeName } from "../records";

/** There are two graders, which differ on purpose, and only in this. */
export interface Grader {
  /** Numbers that agree to three decimals are equal. */
  roundsNumbers(type: QuestionTypeName): boolean;
  /** Every contribution to a discussion counts as correct. */
  welcomesDiscussion: boolean;
  /** The verdict lists the correct options with their feedback. */
  namesCorrectOptions: boolean;
  log(message: string): void;
}

/** Grades what is recorded in an attempt. */
export const practiceGrader: Grader = {
  roundsNumbers: (type) => type !== "drag-and-drop",
  welcomesDiscussion: true,
  namesCorrectOptions: false,
  log: (message) => console.log(message),
};

/** Grades what an author tries out in a preview. */
export const previewGrader: Grader = {
  roundsNumbers: (type) => type === "fill-in-the-blanks" || type === "short-answer",
  welcomesDiscussion: false,
  namesCorrectOptions: true,
  log,
};
