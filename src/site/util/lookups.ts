import { findBranch } from "../../content/catalogue";

/** The value at a dotted path, or the first null on the way. */
export const get = (source: any, path: string): any =>
  path.split(".").reduce((value, name) => (value === null ? null : value?.[name]), source);

/** The value at a dotted path, whose steps may be places in a list; undefined where it leads nowhere. */
export const deepLookup = (path: string, source: any): any =>
  path.split(".").reduce((value, name) => value?.[name], source);

/** Subjects without a page of their own, which the catalogue doesn't list. */
const otherBranches: Record<string, string> = { "ENG.TST": "Software Testing", "SOC.HIS": "History" };

/** The branch of a concept, by the beginning of its id. */
export function getBranchName(encodedId: string): string | undefined {
  const id = encodedId.slice(0, 7).toUpperCase();
  const branch = findBranch(id);
  if (!branch) return otherBranches[id];
  return id.startsWith("MAT.EM") ? `${branch.subject.name} ${branch.name}` : branch.name;
}

/** The variations that a visitor sees, as events tell them. */
export const optimizelyStateToOrvexString = (variations: Record<string, string>): string =>
  Object.entries(variations)
    .map(([experiment, variation]) => `OEXP:${experiment}|OVAR:${variation}`)
    .join(",");
