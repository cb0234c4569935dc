import type { RuleFault } from "../../../assessment/authored/questions";
import { ERROR_CODES } from "../../../runtime/config";
import { encodeHTML } from "../../../runtime/markup-text";
import type { RequestFailure } from "../../../runtime/requests/fetch-reply";

// The service's refusals are HTML, and so is what these functions give.

/**
 * What the service says about a variable that can't be worked out; null for another failure. It repeats the author's
 * rule, in which "<" is only a sign.
 */
function ruleFault({ status, message }: RequestFailure): RuleFault | { message: string } | null {
  if (status !== ERROR_CODES.VARIABLE_RULE_ERROR) return null;
  const text = encodeHTML(message);
  try {
    const { variable, error } = JSON.parse(text);
    return variable ? { variable, error } : { message: text };
  } catch {
    return { message: text };
  }
}

/** Why a question couldn't be saved, in words for its author. */
export function questionFailure(failure: RequestFailure, isNew: boolean): string {
  const fault = ruleFault(failure);
  if (!fault) return failure.message;
  if ("message" in fault) return `There is a problem creating question: ${fault.message}`;
  const { variable, error } = fault;
  return isNew
    ? `There is a problem in variable rule for variable '${variable}', ${error}`
    : `Error in the rule for variable '${variable}':${error}`;
}

/** The message for the dialog in which a variable is written. */
export function variableFailure(failure: RequestFailure): string {
  const fault = ruleFault(failure);
  if (!fault) return failure.message;
  if ("message" in fault) return `There is a problem in creating variable : ${fault.message}`;
  return `There is a problem in variable rule '${fault.variable}', ${fault.error}`;
}
