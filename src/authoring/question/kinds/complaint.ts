export const REQUIRED = "You missed some of the required fields.";

/** Something that keeps a question from being published. */
export interface Complaint {
  /** Of the field, or of the part of the page, that it is about. */
  id: string;
  message: string;
}

/** What is wrong with this field, once the author wants to publish. */
export const complaintOf = (complaints: readonly Complaint[], id: string): string | null =>
  complaints.find((complaint) => complaint.id === id)?.message ?? null;
