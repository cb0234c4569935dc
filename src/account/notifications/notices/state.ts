import type { News } from "../../news";

/** What the app may tell on the member's phones. */
export interface Notices {
  areOn: boolean;
  isOpen: boolean;
  news: News;
}

export const noNotices: Notices = { areOn: true, isOpen: false, news: "" };
