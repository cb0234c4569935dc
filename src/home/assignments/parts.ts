import type { AssignedConcept } from "../../content/assignments";
import { resourceType } from "../../resources/types";

/** What a part of an assignment is; it decides where the part leads. */
export type PartKind = "practice" | "quiz" | "resource";

export function kindOf({ type, zembraModalityCount, contextUrl }: AssignedConcept): PartKind {
  if (type === "asmtquiz" || type === "quiz") return "quiz";
  const isPractice = zembraModalityCount?.asmtpractice || (type === "asmtpractice" && contextUrl);
  return isPractice ? "practice" : "resource";
}

export const iconOf = (part: AssignedConcept): string =>
  resourceType(kindOf(part) === "practice" ? "asmtpractice" : part.type).icon ?? "";

export const isDone = ({ status }: AssignedConcept): boolean => status === "completed";

export const titleOf = ({ conceptCollectionTitle, name }: AssignedConcept): string =>
  conceptCollectionTitle || name;
