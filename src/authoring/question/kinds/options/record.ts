import type { AuthoredOption } from "../../../../assessment/records";
import { emptyOption, firstOptions, isOrdered, type OptionsState, type OptionsType } from "./state";

/** Options without a text don't count. */
export function optionsRecord({ type, options }: OptionsState): AuthoredOption[] {
  return options
    .filter(({ text }) => text)
    .map(({ text, isCorrect, feedback, remedialConcept }, index) => ({
      displayText: text,
      // A discussion has no correct answer.
      isCorrect: isCorrect && type !== "discussion" ? "T" : "F",
      feedback,
      ...(isOrdered(type) && { displayOrder: index + 1 }),
      remedialConcept,
    }));
}

export function readOptions(type: OptionsType, records: AuthoredOption[], isShuffled: boolean): OptionsState {
  const first = firstOptions(type);
  if (records.length === 0) return { ...first, isShuffled };
  const saved = records.map((record, index) => ({
    id: index + 1,
    text: record.displayText ?? "",
    isCorrect: record.isCorrect === "T",
    feedback: record.feedback ?? "",
    remedialConcept: record.remedialConcept ?? "",
  }));
  // Options that were left empty aren't saved: they come back as empty rows.
  const rest = first.options.slice(saved.length).map(({ id }) => emptyOption(id));
  const options = [...saved, ...rest];
  if (!options.some(({ isCorrect }) => isCorrect)) {
    // In a draft, the correct answer may be one that the author hasn't written yet.
    const isOpen = isOrdered(type) && rest.length > 0;
    options[isOpen ? saved.length : 0]!.isCorrect = true;
  }
  return { type, options, isShuffled };
}
