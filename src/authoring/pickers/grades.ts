import type { Choice } from "./state";

/** What a grade is stored as, and called. */
const grades: readonly [code: string, name: string][] = [
  ["0", "Kindergarten"],
  ...Array.from({ length: 12 }, (_, year): [string, string] => [`${year + 1}`, `${year + 1}`]),
  ["20", "Higher Ed"],
];

export const gradeName = (code: string): string => grades.find(([known]) => known === code)?.[1] ?? code;

/** The grades whose names hold what was typed. */
export async function gradeChoices(typed: string): Promise<Choice[]> {
  const isMeant = (name: string) => typed !== "" && name.toLowerCase().includes(typed.toLowerCase());
  return grades.filter(([, name]) => isMeant(name)).map(([id, name]) => ({ id, title: name, label: name }));
}

/** The codes of grades that were typed with commas between them. What is no grade's whole name is nothing. */
export const gradesIn = (text: string): string[] =>
  text.split(",").flatMap((part) => grades.find(([, name]) => name === part.trim())?.[0] ?? []);
