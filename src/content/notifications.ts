import { THIS_SUMMER } from "../assessment/member/season";
import { askAccount } from "./account";
import type { ChallengeMember } from "./summer";

/** How often a letter comes; the numbers are hours between two digests. */
export type Frequency = "off" | "instant" | "weekly" | "6hours" | "12hours" | "daily";

interface Letters {
  frequency: Frequency;
}

/** What a member hears from one group. */
export interface GroupNotifications {
  GROUP_SHARE?: Letters;
  /**
   * Letters about all questions and answers of the group; when missing, `QV_POST` tells those about the member's own.
   */
  GROUP_QV_POST?: Letters;
  QV_POST?: Letters;
}

export interface NotificationSettings {
  notifications?: {
    NEWSLETTER_PUBLISHED?: Letters;
    /** The settings of each group, by its id. */
    groupNotifications?: Record<string, GroupNotifications>;
  };
}

export interface Group {
  id: string | number;
  name: string;
  /** Holds "admin" for whoever leads it. */
  role?: string;
  /** Holds "study" or "class". */
  groupType?: string;
  resource?: { uri?: string };
}

type YesOrNo = "yes" | "no";

/** A change of the newsletter, or of the letters from one group. */
export type NotificationChange =
  | { newNewsletter: YesOrNo; newUpdate: YesOrNo }
  | {
      groupID: string;
      resourceShared?: YesOrNo | Frequency;
      quorvi?: YesOrNo | Frequency;
      /** Only what concerns the member's own questions and answers. */
      onlyParticipation?: "yes";
    };

export const getNotificationSettings = () =>
  askAccount<NotificationSettings>("/vbd/get/member/notifications", { data: { nocache: Date.now() } });

export const updateNotificationSettings = (change: NotificationChange) =>
  askAccount<object>("/vbd/set/member/notifications", { type: "POST", data: { ...change } });

export const getGroups = (count: number) =>
  askAccount<{ groups?: Group[] }>("/vbd/group/my", { data: { pageSize: count } });

/** The member with their part in the summer challenge, and whether the app may show notices. */
export const getAppNotificationInfo = () =>
  askAccount<{ member?: ChallengeMember }>(
    `/assessment/api/get/info/my?scInfo=${THIS_SUMMER}&scProperties=True`,
    {
      data: { nocache: Date.now() },
    },
  );

/** Whether the app may show notices on the member's phones. */
export const updateAppNotificationInfo = (inAppNotification: boolean) =>
  askAccount<object>("/assessment/api/update/settings/member", { type: "POST", data: { inAppNotification } });
