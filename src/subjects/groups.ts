import { branchEncodedID, getAllBranches, type SubjectBranch } from "../content/catalogue";

export type GroupName = "Elementary Math" | "Math" | "Science" | "English";

/** Under what headings the subjects stand. An id that begins with several of these belongs to the first. */
export const groups: { name: GroupName; encodedID: string }[] = [
  { name: "Elementary Math", encodedID: "MAT.EM" },
  { name: "Math", encodedID: "MAT" },
  { name: "Science", encodedID: "SCI" },
  { name: "English", encodedID: "ELA" },
];

/** The heading of a subject, a topic or a concept. */
export function groupOf(encodedID: string): GroupName | undefined {
  return groups.find((group) => encodedID.startsWith(group.encodedID))?.name;
}

export function branchesOf(group: GroupName): SubjectBranch[] {
  return getAllBranches().filter((branch) => groupOf(branchEncodedID(branch)) === group);
}
