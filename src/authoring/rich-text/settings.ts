export interface EditorSettings {
  /** The id of the field, which its editable element carries. */
  id: string;
  /** The editable element's id, where another element has the field's. */
  elementId?: string;
  /** Its name for screen readers. */
  label: string;
  /** The text as it is stored. An answer's place in it is written by `answerPlace`. */
  html: string;
  /** Their names between "$" signs show as chips. */
  variables?: readonly { name: string }[];
  placeholder?: string;
  /** "line": one line, without a tag around it. */
  size?: "tall" | "low" | "line";
  /** A line that learners will type: of its looks, nothing but formulas is stored. */
  isTyped?: boolean;
  /** What is wrong with the text stands in the element of this id. */
  complaintId?: string;
  /** Each change by the author, at once; `html` takes it up in the next drawing. */
  onInput?(html: string): void;
  onFocus?(): void;
  /** The caret has left; `before` is the text to which it came. */
  onLeave?(changed: boolean, before: string): void;
  /** Whether the selected words could be cut as an answer now. */
  onSelect?(canCut: boolean): void;
}
