import { hasContent } from "../../../rich-text";
import { type Complaint, REQUIRED } from "../complaint";
import type { Completion } from "../kind";
import { DUPLICATE, repeated } from "../words";
import { LEAST_OPTIONS } from "./changes";
import { optionId } from "./ids";
import { isOrdered, type Option, type OptionsState } from "./state";

const isFilled = ({ text }: Option) => hasContent(text);

export function optionsComplaints({ type, options }: OptionsState): Complaint[] {
  const idOf = ({ id }: Option) => optionId(type, id);
  const filled = options.filter(isFilled);
  if (type === "discussion") {
    if (filled.length === 0) return [{ id: "true-falseFormat", message: "At least one option is needed." }];
  } else if (type !== "true-false" && filled.length < LEAST_OPTIONS)
    return [{ id: "mcOptionContainer", message: "At least three distractor are needed." }];

  const equal = repeated(filled.map(({ text }) => text));
  const complaints = filled
    .filter((_, place) => equal.has(place))
    .map((option) => ({ id: idOf(option), message: DUPLICATE }));
  if (type === "discussion") return complaints;

  for (const option of options) {
    if (isFilled(option)) continue;
    if (type === "true-false") complaints.push({ id: idOf(option), message: REQUIRED });
    else if (option.isCorrect)
      complaints.push({ id: idOf(option), message: "Correct answer cannot be empty" });
  }
  if (!options.some(({ isCorrect }) => isCorrect))
    complaints.push({ id: idOf(options[0]!), message: "Please select one correct answer." });
  return complaints;
}

export function optionsCompletion({ type, options }: OptionsState): Completion {
  const filled = options.filter(isFilled);
  const response =
    !isOrdered(type) || (filled.length >= LEAST_OPTIONS && filled.some(({ isCorrect }) => isCorrect));
  return { response, feedback: response && filled.every(({ feedback }) => hasContent(feedback)) };
}
