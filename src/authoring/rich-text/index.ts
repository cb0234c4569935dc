/** The editor of the authoring pages: what they draw, and what they ask of an open one. */
export {
  type AnswerPlace,
  answerPlace,
  answerPlaces,
  type SelectedWords,
  withoutAnswerPlaces,
} from "./answers";
export {
  activeEditorId,
  cutAnswer,
  focusEditor,
  holdsFrame,
  removeAnswer,
  rewriteAnswer,
  setFrame,
  unwrapAnswer,
  wordsSelectedIn,
} from "./editors";
export { richText } from "./field";
export { ANSWER_PLACES, answerNumber } from "./names";
export { toolbar } from "./toolbar/toolbar";
export { variableChip } from "./variable-chip";
export { hasContent } from "./write";
export { writtenText } from "./written-text";
