import { type Source, suggestionField } from "../../components/suggestions/field";
import { suggestionInput } from "../../components/suggestions/view";
import { whenReleased } from "../../platform/gestures/release";
import { html } from "../../platform/markup";
import { conceptChoices } from "./concepts";
import { gradeChoices } from "./grades";
import { standardChoices } from "./standards/choices";
import { type Choice, firstPickers, type PickersState } from "./state";

export interface Screen {
  state(): PickersState;
  change(change: Partial<PickersState>): void;
}

export interface Labelled {
  id: string;
  label: unknown;
  placeholder?: string;
}

interface Input extends Labelled {
  kind: keyof Typing;
  add(choice: Choice): void;
  /** Follows a suggestion that leads elsewhere, such as to the dialog with all standards. */
  step?(): void;
  /** Takes what was typed, when the field is left or Enter pressed. */
  take?(text: string): void;
  onLeave?(): void;
}

export type Typing = ReturnType<typeof typingIn>;

/** What the pickers of a page suggest while somebody types. */
export function typingIn({ state, change }: Screen) {
  const typing = (source: Source<Choice>, pause: number) =>
    suggestionField<Choice>({
      field: () => state().field,
      change: (part) => change({ field: { ...state().field, ...part } }),
      source,
      pause,
      choose() {},
    });
  const isInLibrary = () => state().inLibrary.includes(state().open);
  return {
    concepts: typing((typed) => conceptChoices(typed, isInLibrary()), 250),
    grades: typing(gradeChoices, 0),
    standards: typing(standardChoices, 100),
  };
}

/** The text field in which one searches for something to pick. */
export function pickerInput(
  { state, change, typing }: Screen & { typing: Typing },
  { id, label, placeholder, kind, add, step, take, onLeave }: Input,
) {
  const actions = typing[kind];
  const isOpen = state().open === id;
  const empty = () => {
    actions.close();
    change({ field: firstPickers.field });
  };
  const finish = () => {
    const { text } = state().field;
    empty();
    take?.(text);
  };
  const begin = () => {
    if (state().open !== id) change({ open: id, field: firstPickers.field });
    void actions.suggest();
  };
  const leave = () => {
    if (state().open !== id) return;
    finish();
    change({ open: "" });
    onLeave?.();
  };
  const pick = (choice: Choice) => {
    if (choice.title === undefined) {
      actions.pick(choice);
      step?.();
      return;
    }
    empty();
    add(choice);
  };
  const onKey = (event: KeyboardEvent) => {
    // Enter has taken a suggestion already, or belongs to an input method.
    if (event.key !== "Enter" || event.defaultPrevented || event.isComposing) return;
    event.preventDefault();
    if (take) finish();
  };
  // Lists and chips come and go above what is pressed next.
  return html`<label for=${id}>${label}</label>
    <div @focusin=${() => whenReleased(begin)} @keydown=${onKey}>
      ${suggestionInput(
        { id, placeholder, onLeave: () => whenReleased(leave) },
        isOpen ? state().field : firstPickers.field,
        {
          ...actions,
          pick,
        },
      )}
    </div>`;
}
