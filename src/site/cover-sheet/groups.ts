import type { ZembraTypeCounts } from "../../content/concepts";
import type { ResourceTypes } from "../resource-types/types";

/** Resources of a concept that people call by one name. */
export interface CountedGroup {
  /** HTML. */
  label: string;
  name: string;
  icon: string;
  count: number;
}

type Types = Pick<
  ResourceTypes,
  "getModalityType" | "getModalityClassName" | "getModalityIcon" | "getStudentShow"
>;

/** Adds up resources of the same kind, in the order in which their types come. */
export function groupCounts(counts: ZembraTypeCounts, types: Types, isStudent: boolean): CountedGroup[] {
  const groups = new Map<string, CountedGroup>();
  for (const [type, numbers] of Object.entries(counts)) {
    const label = types.getModalityType(type);
    if (!label || label === "Others" || (isStudent && !types.getStudentShow(type))) continue;
    const group = groups.get(label) ?? {
      label,
      name: "all",
      icon: types.getModalityIcon(label),
      count: 0,
    };
    group.name = types.getModalityClassName(type) ?? "all";
    for (const number of Object.values(numbers)) group.count += number;
    groups.set(label, group);
  }
  return [...groups.values()];
}

/** In rows of four. */
export function rowsOf(groups: CountedGroup[]): CountedGroup[][] {
  return groups.flatMap((_, index) => (index % 4 === 0 ? [groups.slice(index, index + 4)] : []));
}

/** The number of all resources. On a learning platform, practices and quizzes don't count. */
export const totalOf = (groups: CountedGroup[], isLaunched: boolean): number =>
  groups
    .filter(({ label }) => !isLaunched || label !== "Assessments")
    .reduce((total, { count }) => total + count, 0);
