/*
 * Judges a proposed title and, if it is refused, explains why in a dialog. The verdict comes back
 * at once, while the module with the dialog is asked for only after a complaint, so a caller has
 * its false before the dialog can show. The checks run from blank to reserved names to characters,
 * and the first that applies supplies the message.
 */
import { siteModule } from "../loader";

interface Modals {
  validateAlert(message: string, field: Element | string): unknown;
}

/** Whether a concept or a book may be called this; if not, a dialog says why. */
export function validateResourceTitle(
  title: string | undefined,
  type: string,
  field: Element | string = "#txt_artifacttitle",
): boolean {
  const complaint = complaintAbout(title?.trim() ?? "", type);
  if (!complaint) return true;
  void siteModule<Modals>("common/views/modal.view").then((modals) => modals.validateAlert(complaint, field));
  return false;
}

/** HTML. */
export function complaintAbout(title: string, type: string): string {
  const isConcept = type === "concept";
  // The reserved names below are written in lower case to match this, so "Untitled Concept" is
  // caught in whatever case it is typed.
  const name = title.toLowerCase();
  // Expects a trimmed title, since blanks alone wouldn't count as empty here.
  if (!name) return isConcept ? "Concept title cannot be blank." : "Book title cannot be blank";
  if (isConcept && name === "untitled concept") return "Concept title cannot be Untitled Concept.";
  if (type === "artifact" && name === "untitled vorbund")
    return "Book title cannot be Untitled Vorbund&#174; textbook.";
  if (isConcept && name === "untitled modality") return "Modality title cannot be Untitled Modality.";
  if (name.includes("/")) return "Slash ( / ) is not a valid character in title.";
  return validateForSpecialCharacters(name)
    ? "Special characters like #,%,*,-,?,\\ are not allowed in the title field."
    : "";
}

/** Whether a title is nothing but special characters. */
export const validateForSpecialCharacters = (title: string): boolean => /^[*|&\-?\\#%]+$/.test(title);
