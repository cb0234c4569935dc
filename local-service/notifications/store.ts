/*
 * Keeps in memory what each member wants to hear. Settings come into being on the first call of
 * `of`, filled from the sample lists by the place of each group among the member's own. `change`
 * fetches the same object through `of` and alters it in place, so nothing has to be stored back.
 */
import type { Frequency, GroupNotifications } from "../../src/content/notifications.ts";
import { type Group, groups } from "../samples/groups.ts";
import type { Member } from "../samples/members.ts";

interface Settings {
  newsletter: boolean;
  /** Notices of the app on the member's phones. */
  inApp?: boolean;
  /**
   * Keyed by group id, with an entry for each group that the member had when the settings were
   * made.
   */
  groups: Record<string, GroupNotifications>;
}

/**
 * Many settings share this one object, so a change must replace an entry and not write into it.
 */
const off = { frequency: "off" } as const;

/** What members hear from the sample groups at first: a teacher something different from each, students little. */
const forTeacher: GroupNotifications[] = [
  { GROUP_SHARE: { frequency: "instant" }, GROUP_QV_POST: { frequency: "6hours" } },
  { GROUP_SHARE: { frequency: "weekly" }, QV_POST: { frequency: "weekly" } },
  { GROUP_SHARE: { frequency: "daily" }, QV_POST: off },
  { GROUP_SHARE: off, GROUP_QV_POST: { frequency: "instant" } },
];
/**
 * Only a student's first group finds an entry here; later ones fall back to `quiet`.
 */
const forStudent: GroupNotifications[] = [{ GROUP_SHARE: { frequency: "12hours" }, GROUP_QV_POST: off }];
const quiet: GroupNotifications = { GROUP_SHARE: off, GROUP_QV_POST: off };

/** What members want to hear, and how often. */
export class Notifications {
  readonly #settings = new Map<number, Settings>();

  of(member: Member): Settings {
    const known = this.#settings.get(member.id);
    if (known) return known;
    const own = groupsOf(member);
    // The first group alone decides: whoever teaches it gets the teacher's samples for all groups.
    const samples = own[0]?.teacher === member.login ? forTeacher : forStudent;
    // Each sample is copied, because `change` adds and deletes keys and would otherwise alter it
    // for other members.
    const settings: Settings = {
      newsletter: true,
      groups: Object.fromEntries(own.map(({ id }, place) => [id, { ...(samples[place] ?? quiet) }])),
    };
    this.#settings.set(member.id, settings);
    return settings;
  }

  /** False for a group that the member isn't in. */
  change(member: Member, change: Record<string, string>): boolean {
    const settings = this.of(member);
    const { newNewsletter, groupID, resourceShared, quorvi, onlyParticipation } = change;
    if (newNewsletter) settings.newsletter = newNewsletter === "yes";
    if (!groupID) return Boolean(newNewsletter);
    const group = settings.groups[groupID];
    if (!group) return false;
    if (resourceShared) group.GROUP_SHARE = lettersOf(resourceShared);
    if (quorvi) {
      // Must be worked out before the deletes below, which leave just one of the two keys in use.
      // With only QV_POST set, "no" turns QV_POST off, while "daily" without onlyParticipation
      // moves the choice to GROUP_QV_POST.
      const isOwnOnly = onlyParticipation === "yes" || (quorvi === "no" && !group.GROUP_QV_POST);
      delete group.GROUP_QV_POST;
      delete group.QV_POST;
      group[isOwnOnly ? "QV_POST" : "GROUP_QV_POST"] = lettersOf(quorvi);
    }
    return true;
  }
}

export const groupsOf = ({ login }: Member): Group[] =>
  groups.filter(({ teacher, students }) => teacher === login || students.includes(login));

function lettersOf(asked: string): { frequency: Frequency } {
  if (asked === "yes") return { frequency: "instant" };
  return asked === "no" ? off : { frequency: asked as Frequency };
}
