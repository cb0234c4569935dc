import { getPolicyValue } from "../assessment/grading/policies";
import type { Policy } from "../assessment/records";

export function policyValue(policies: Policy[] | undefined, name: string): unknown {
  return getPolicyValue({ policies, policy_name: name });
}

/** Whether a policy is on. The service sends policies as flags or as texts. */
export function isOn(value: unknown): boolean {
  return value !== "false" && value !== "0" && Boolean(value);
}
