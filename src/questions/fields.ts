import { plainSigns } from "../assessment/grading/plain-signs";

/** The learner's text as it is sent to the service. */
export const tidied = (text: string): string => (text.trim() ? plainSigns(text) : "");

/** The service says of each field whether it takes a number, with several words for "yes". */
export function asksForNumber({ isAnswerNumeric }: { isAnswerNumeric?: unknown }, field: number): boolean {
  const flag: unknown = Array.isArray(isAnswerNumeric) && isAnswerNumeric[field];
  return flag === true || flag === 1 || flag === "1";
}

/** Whether the first field of the question here takes nothing but a number. Many computers and phones take any text. */
export const hasNumberField = (question: HTMLElement | undefined): boolean =>
  question?.querySelector<HTMLInputElement>("[data-short-answer]")?.type === "number";

/**
 * The learner's text as it stands in the field after a key. A number field gives "" for what is no number yet, such as
 * "1e": bind its value with `live`, or drawing it anew takes the learner's text away.
 */
export const textOf = (event: Event): string => (event.target as HTMLInputElement).value;
