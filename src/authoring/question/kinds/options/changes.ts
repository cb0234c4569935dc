import { emptyOption, type Option, type OptionsState } from "./state";

export const LEAST_OPTIONS = 3;
export const MOST_OPTIONS = 6;
export const SIDES = 2;

/** Marking an option as correct unmarks the others, unless several may be correct. */
export function withOption(answers: OptionsState, id: number, fields: Partial<Option>): OptionsState {
  const isAlone = fields.isCorrect && answers.type !== "select-all-that-apply";
  const options = answers.options.map((option) => {
    if (option.id === id) return { ...option, ...fields };
    return isAlone ? { ...option, isCorrect: false } : option;
  });
  return { ...answers, options };
}

export function withNewOption(answers: OptionsState): OptionsState {
  const id = Math.max(0, ...answers.options.map((option) => option.id)) + 1;
  return { ...answers, options: [...answers.options, emptyOption(id)] };
}

export const withoutOption = (answers: OptionsState, id: number): OptionsState => ({
  ...answers,
  options: answers.options.filter((option) => option.id !== id),
});
