import type { Policy } from "../records";

/** The first policy of that name decides; null without one. */
export function getPolicyValue(lookup: { policies?: Policy[]; policy_name: string }): unknown {
  // The service sends a list, or a record whose values are the policies.
  const policies = Object.values(lookup.policies ?? []);
  return policies.find((policy) => String(policy?.name) === lookup.policy_name)?.value ?? null;
}
