import { usualQuizTime } from "../../assessment/attempts/quiz-time";
import type { RunState } from "./state";

/** A maker's test has more questions than one run asks. */
const MOST_QUESTIONS = 15;

type Policies = Record<string, boolean | number>;

const hasTooMany = ({ isZEMBRACreated, questionsInTest }: RunState) =>
  isZEMBRACreated && questionsInTest > MOST_QUESTIONS;

/** The policies that a practice starts with. Their order matters. */
export function practicePolicies(run: RunState, isAdaptive: boolean): Policies {
  return {
    immediate_evaluation: true,
    timelimit: 0,
    ...(hasTooMany(run) && { max_questions: MOST_QUESTIONS }),
    ...(isAdaptive && { adaptive: true }),
  };
}

export function quizPolicies(run: RunState): Policies {
  const policies: Policies = { immediate_evaluation: false, timelimit: run.timeAvailable };
  if (hasTooMany(run)) policies.max_questions = MOST_QUESTIONS;
  const isOpenEnded = run.policyMap.has("timelimit") && run.timeAvailable <= 0;
  if (run.isZEMBRACreated && isOpenEnded) {
    policies.timelimit = usualQuizTime(Math.min(run.questionsInTest, MOST_QUESTIONS));
  }
  return policies;
}

/** The policies as text, for the form that starts an attempt. */
export const policiesText = (policies: Policies) =>
  JSON.stringify(Object.entries(policies).map(([name, value]) => ({ name, value })));
