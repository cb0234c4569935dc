import { getPolicyValue } from "../assessment/grading/policies";
import type { Policy } from "../assessment/records";

export function policyValue(policies: Policy[] | undefined, name: string): unknown {
  return getPolicyValue({ policies, policy_name: name });
}

/** Policies travel as flags, and as texts. */
export function isOn(value: unknown): boolean {
  return value !== "false" && value !== "0" && Boolean(value);
}
