import type { Outcome } from "../../../components/outcome";
import type {
  Frequency,
  Group,
  GroupNotifications,
  NotificationSettings,
} from "../../../content/notifications";

export const PERIODS = { "6hours": "6 hours", "12hours": "12 hours", daily: "24 hours" };
export type Period = keyof typeof PERIODS;

/** Letters of one kind from one group. */
export interface Kind {
  isOn: boolean;
  often: "instant" | "weekly" | "digest";
  /** The time between two digests. */
  period: Period;
  /** Only about the member's own questions and answers. */
  isOwnOnly: boolean;
}

/** Shared resources, and questions and answers, by the names that the service has for them. */
export const KINDS = ["resourceShared", "quorvi"] as const;
export type KindName = (typeof KINDS)[number];
export type GroupLetters = Record<KindName, Kind>;

/** What comes by e-mail. */
export interface Letters {
  newsletter: boolean;
  /** The settings of each group, by its id. */
  groups: Record<string, GroupLetters>;
  /** The settings in a few words, as far as the service has them. */
  summary: string;
  isOpen: boolean;
  /** Null until the details are opened. */
  list: Outcome<Group[]> | null;
  /** The line whose choices are open. */
  edited: Line | null;
  /** The line whose last change failed. */
  failed: Line | "newsletter" | null;
}

export type Line = `${KindName}-${string}`;

export const noLetters: Letters = {
  newsletter: false,
  groups: {},
  summary: "",
  isOpen: false,
  list: null,
  edited: null,
  failed: null,
};

export function lettersOf({ notifications = {} }: NotificationSettings): Letters {
  const { NEWSLETTER_PUBLISHED, groupNotifications = {} } = notifications;
  const groups = Object.entries(groupNotifications).map(([id, group]) => [id, groupLetters(group)]);
  const letters: Letters = {
    ...noLetters,
    newsletter: (NEWSLETTER_PUBLISHED?.frequency ?? "off") !== "off",
    groups: Object.fromEntries(groups),
  };
  return { ...letters, summary: summaryOf(letters) };
}

const groupLetters = ({ GROUP_SHARE, GROUP_QV_POST, QV_POST }: GroupNotifications): GroupLetters => ({
  resourceShared: kindOf(GROUP_SHARE?.frequency),
  quorvi: {
    ...kindOf((GROUP_QV_POST ?? QV_POST)?.frequency),
    isOwnOnly: !GROUP_QV_POST && QV_POST !== undefined,
  },
});

function kindOf(frequency: Frequency = "off"): Kind {
  const kind: Kind = { isOn: frequency !== "off", often: "instant", period: "6hours", isOwnOnly: false };
  if (frequency === "weekly") return { ...kind, often: "weekly" };
  return frequency in PERIODS ? { ...kind, often: "digest", period: frequency as Period } : kind;
}

export const frequencyOf = ({ often, period }: Kind): Frequency => (often === "digest" ? period : often);

/** As "Weekly digest on your posts". */
export function inWords(name: KindName, { often, period, isOwnOnly }: Kind): string {
  const howOften = {
    instant: "Instant notifications",
    weekly: "Weekly digest",
    digest: `in a digest every ${PERIODS[period]}`,
  }[often];
  if (name === "resourceShared") return howOften;
  return `${howOften} on ${isOwnOnly ? "your posts" : "all group posts"}`;
}

export function summaryOf({ newsletter, groups }: Pick<Letters, "newsletter" | "groups">): string {
  const all = Object.values(groups);
  const count = all.filter(({ resourceShared, quorvi }) => resourceShared.isOn || quorvi.isOn).length;
  const hasGroups = all.length > 0;
  if (!newsletter && count === 0) {
    return hasGroups
      ? "No notification about content, tips or groups"
      : "No notification about content and tips";
  }
  const parts = [newsletter && "content, tips", hasGroups && `${count} group${count === 1 ? "" : "s"}`];
  return `Notifications about ${parts.filter(Boolean).join(", and ")}`;
}

/** What a group shares, as its members call it. */
export function sharedLabel({ role = "", groupType = "" }: Group): string {
  if (role.includes("admin")) return "Shared resources, new members";
  if (groupType.includes("study")) return "Shared resources";
  return groupType.includes("class") ? "Assignments, shared resources" : "";
}

export const withKind = (
  { groups }: Letters,
  id: string,
  name: KindName,
  change: Partial<Kind>,
): Letters["groups"] => {
  const group = groups[id]!;
  return { ...groups, [id]: { ...group, [name]: { ...group[name], ...change } } };
};
