import { branchEncodedID, findBranch, getAllBranches, type SubjectBranch } from "../content/catalogue";
import { type GroupName, groupOf } from "../subjects/groups";

/** The web site's name for a group of subjects. */
export const groupTitle = (group: GroupName): string => (group === "Elementary Math" ? "Grades 1–5" : group);

export const branchTitle = ({ name }: SubjectBranch): string =>
  name === "Analysis" ? "Math Analysis" : name;

/** The form of its name in addresses: "earth-science", "elementary-math-grade-3". */
export function branchHandle(branch: SubjectBranch): string {
  const name = branch.name.toLowerCase().replace(/\s+/g, "-");
  return groupOf(branchEncodedID(branch)) === "Elementary Math" ? `elementary-math-${name}` : name;
}

export function branchByHandle(handle: string): string {
  const branch = getAllBranches().find((known) => branchHandle(known) === handle);
  return branch ? branchEncodedID(branch) : "";
}

export function titleOf(encodedID: string): string {
  const branch = findBranch(encodedID);
  return branch ? branchTitle(branch) : "";
}
