import { browseStandards, type ListedStandards } from "../../../content/standards";
import type { Choice } from "../state";

/** The first two standards that fit, and the way to all others. */
export async function standardChoices(typed: string): Promise<Choice[]> {
  if (!typed) return [];
  return choicesOf(await browseStandards({ title: typed }, { isKept: true }));
}

export function choicesOf({ standards = [] }: ListedStandards): Choice[] {
  if (standards.length === 0) return [];
  const near = standards.slice(0, 2).map(({ id, title, subject, description }) => ({
    id: String(id),
    title,
    label: title,
    note: [subject, description].filter(Boolean).join(": "),
  }));
  return [...near, { label: "Browse" }];
}
