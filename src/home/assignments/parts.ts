import type { AssignedConcept } from "../../content/assignments";

/** What a part of an assignment is; it decides where the part leads. */
export type PartKind = "practice" | "quiz" | "resource";

export function kindOf({ type, zembraModalityCount, contextUrl }: AssignedConcept): PartKind {
  if (type === "asmtquiz" || type === "quiz") return "quiz";
  const isPractice = zembraModalityCount?.asmtpractice || (type === "asmtpractice" && contextUrl);
  return isPractice ? "practice" : "resource";
}

const icons: Record<string, string> = {
  lesson: "icon-read",
  section: "icon-read",
  asmtpractice: "icon-exercise",
  lecture: "icon-video",
  enrichment: "icon-video",
  simulationint: "icon-simulations",
  "study-track": "icon-simulations",
  vimbo: "icon-interactive_practice",
  asmtquiz: "icon-quiz",
  quiz: "icon-quiz",
  book: "icon-book",
  domain: "icon-lightbulb",
};

export const iconOf = (part: AssignedConcept): string =>
  kindOf(part) === "practice" ? "icon-exercise" : (icons[part.type] ?? "");

export const isDone = ({ status }: AssignedConcept): boolean => status === "completed";

export const titleOf = ({ conceptCollectionTitle, name }: AssignedConcept): string =>
  conceptCollectionTitle || name;
