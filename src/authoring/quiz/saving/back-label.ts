/** Where the button of the dialog after a save leads, by who has sent the author here; undefined leaves its usual words. */
export function backLabel(referrer: string, isNew: boolean, hasCoverSheet: boolean): string | undefined {
  if (referrer === "my_content" || (referrer === "edmodo" && isNew)) return "Back to Library";
  return labels[referrer] ?? (hasCoverSheet ? "Back to Practice" : undefined);
}

const labels: Record<string, string | undefined> = {
  modality_details: "Back to Quiz",
  assignment: "Back to Assignment",
  coversheet: "Back to Practice",
  practice_details: "Back to Practice",
};
