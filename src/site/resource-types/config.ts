/** How the site sorts its types of resources for people: several types may be one group, such as "Video". */
export interface ResourceGroup {
  group_name: string;
  /** The group's name in filters. "all" and "other" aren't groups of resources. */
  group_classname: string;
  /** HTML. */
  display_text: string;
  artifact_types: string[];
  sequence: number;
  default_thumb: string;
}

export interface ResourceConfig {
  modality_groups?: ResourceGroup[];
  modalities?: Record<string, { student_show?: boolean }>;
}
