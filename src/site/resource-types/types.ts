import { kindIcons } from "../../resources/kind-icons";
import { resourcePath } from "./address";
import type { ResourceConfig, ResourceGroup } from "./config";

/** Callers test for this text where the site has no groups. */
const UNREADABLE = "undefined";

/** HTML. */
const bookTypes: Record<string, string> = {
  book: "Vorbund&#174; Textbooks",
  tebook: "Teacher Editions",
  workbook: "Workbooks",
  labkit: "Lab Kits",
  quizbook: "Quizzes and Tests",
};

const bookIcons: Record<string, string> = Object.fromEntries(
  ["teacher editions", "workbooks", "lab kits", "quizzes and tests"].map((label) => [label, "icon-book"]),
);

/** What pages of the site ask about a type of resource. The configuration is read when it is first needed. */
export function resourceTypes(configuration: string) {
  let config: ResourceConfig | undefined;
  const getModalityConfig = (): ResourceConfig => {
    config ??= JSON.parse(configuration) as ResourceConfig;
    return config;
  };
  const groups = () => getModalityConfig().modality_groups;
  const groupOf = (type: string) => groups()?.find(({ artifact_types }) => artifact_types.includes(type));

  /**
   * A field of the type's group, or `other` for a type without a group. Undefined when the site has no groups at all.
   */
  function ofGroup<Name extends keyof ResourceGroup, Other>(type: string, name: Name, other: Other) {
    if (!groups()) return undefined;
    const group = groupOf(type);
    return group ? group[name] : other;
  }

  return {
    getModalityConfig,
    getModalityGroupByType: (type: string) => (groups() ? groupOf(type) : UNREADABLE),
    getModalityByType: (type: string) => getModalityConfig().modalities?.[type],
    getModalityType(type: string): string | undefined {
      if (Object.hasOwn(bookTypes, type)) return bookTypes[type];
      return type === "domain" ? "Concepts" : ofGroup(type, "display_text", "Others");
    },
    getModalityGroups: () =>
      groups()
        ?.map(({ group_classname }) => group_classname)
        .filter((name) => name !== "all" && name !== "other") ?? UNREADABLE,
    getModalityClassName: (type: string) => ofGroup(type, "group_classname", "all"),
    getModalitiesFromGroup: (name: string) =>
      groups()?.find(({ group_name }) => group_name === name)?.artifact_types ?? "",
    getModalitySequence: (type: string) => ofGroup(type, "sequence", 100),
    getDefaultThumb: (type: string) => ofGroup(type, "default_thumb", ""),
    getStudentShow: (type: string) => getModalityConfig().modalities?.[type]?.student_show ?? true,
    getModalityIcon(label: string): string {
      const name = label.toLowerCase();
      return kindIcons[name] ?? bookIcons[name] ?? "icon-lightbulb";
    },
    getURLfromJSON: resourcePath,
  };
}

export type ResourceTypes = ReturnType<typeof resourceTypes>;
