/** What stands beside a control whose change was sent. */
export type News = "" | "saving" | "saved" | { trouble: string };

export const troubleOf = (news: News): string => (typeof news === "object" ? news.trouble : "");
