/** The editor of the authoring pages: what they draw, and what they ask of an open one. */
import { editing } from "./late";
import type { SelectedWords } from "./stored/stored-text";

export { richText } from "./field";
export { loadEditing } from "./late";
export { ANSWER_PLACES, answerNumber } from "./stored/names";
export {
  type AnswerPlace,
  answerPlace,
  answerPlaces,
  hasContent,
  type SelectedWords,
  withoutAnswerPlaces,
} from "./stored/stored-text";
export { toolbar } from "./toolbar";
export { variableChip } from "./variable-chip";
export { writtenText } from "./written-text";

// Before the editor's code has loaded, nothing is selected, and there is no answer to change.
export const activeEditorId = (): string | undefined => editing()?.activeEditorId();
export const cutAnswer = (id: string, number: number): boolean => editing()?.cutAnswer(id, number) ?? false;
export const removeAnswer = (id: string, number: number): boolean =>
  editing()?.removeAnswer(id, number) ?? false;
export const unwrapAnswer = (id: string, number: number): boolean =>
  editing()?.unwrapAnswer(id, number) ?? false;
export const rewriteAnswer = (id: string, number: number, html: string): void =>
  editing()?.rewriteAnswer(id, number, html);
export const wordsSelectedIn = (id: string): SelectedWords | null => editing()?.wordsSelectedIn(id) ?? null;
export const holdsFrame = (id: string, address: string): boolean =>
  editing()?.holdsFrame(id, address) ?? false;
export const setFrame = (id: string, address: string, html: string): void =>
  editing()?.setFrame(id, address, html);

export function focusEditor(id: string): void {
  const code = editing();
  if (code) code.focusEditor(id);
  else document.getElementById(id)?.focus();
}
