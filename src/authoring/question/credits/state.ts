import type { Credit, CreditRole } from "../../../assessment/authored";

/** The form in which a credit is written. */
export interface CreditForm {
  /** The credit that it changes; null for a new one. */
  before: Credit | null;
  role: CreditRole;
  name: string;
  complaint: string;
}

export const newCredit: CreditForm = { before: null, role: "translator", name: "", complaint: "" };

export const ROLES: Record<CreditRole, string> = {
  author: "Author",
  contributor: "Contributor",
  editor: "Editor",
  reviewer: "Reviewer",
  source: "Source",
  technicalreviewer: "Technical Reviewer",
  translator: "Translator",
};

/** Signs that would break the list in which credits are stored, and those that no name has. */
const REFUSED = /[!@#$%^~&*+=()[\]?/\\{},;'<>"`]/;

/** The first sign that a name can't have. */
export const refusedSign = (name: string): string | undefined => REFUSED.exec(name)?.[0];

/** What is wrong with what was written; "" when it can be kept. */
export function complaintAbout({ before, role, name }: CreditForm): string {
  if (!name.trim()) return before ? "Please enter a role" : "Please enter a role!!!";
  return refusedSign(name) ? `Invalid characters in the ${role}!!!` : "";
}
