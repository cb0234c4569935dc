const NO_NUMBER = "Oops! We expected a number. Please check your answer and try again.";

/** What keeps an answer from being sent, in words for the learner; "" when it may go. */
export function answerFault(
  entries: unknown[],
  {
    type,
    wantsNumber,
    numberAlert = NO_NUMBER,
  }: { type: string; wantsNumber: boolean; numberAlert?: string },
): string {
  const isMissing = (entry: unknown) => typeof entry === "string" && entry.trim() === "";
  if (entries.length > 0 && !entries.some(isMissing)) return "";
  // An answer has an entry for each blank. Without any, the text has lost its blanks, and the learner must get on all
  // the same.
  if (type === "fill-in-the-blanks" && entries.length === 0) return "";
  if (type === "drag-and-drop") return "Please fill at least one drop field.";
  return wantsNumber ? numberAlert : "Oops. You forgot to enter one or more answers.";
}
