/** The text of the button that leads back after a save. Without one, the button keeps its usual text. */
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
