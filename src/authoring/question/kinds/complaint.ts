export const REQUIRED = "You missed some of the required fields.";

/** Something that keeps a question from being published. */
export interface Complaint {
  /** The id of the field or part of the page that the complaint is about. */
  id: string;
  message: string;
}

/** What is wrong with this field, once the author wants to publish. */
export const complaintOf = (complaints: readonly Complaint[], id: string): string | null =>
  complaints.find((complaint) => complaint.id === id)?.message ?? null;
