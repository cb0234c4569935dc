import type { Submission } from "../../assessment/records";
import { isAdaptive } from "../course";
import { isOn, policyValue } from "../policies";
import { testData } from "../record";

/** The attempt's record of a sequence. In adaptive practice each question begins a fresh one. */
export function submissionOf(sequence = 1): Submission {
  const attempt = testData.testScoreObj;
  if (isAdaptive() && isOn(policyValue(attempt?.policies, "adaptive"))) return {};
  const stored = attempt?.submissions?.find((submission) => Number(submission.sequence) === Number(sequence));
  return stored ?? { sequence };
}
