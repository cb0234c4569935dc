import type { OptionsType } from "./state";

const isPair = (type: OptionsType) => type === "true-false" || type === "discussion";

/** The fields' ids, which others know. */
export const optionId = (type: OptionsType, id: number): string =>
  isPair(type) ? `trueFalseResponse_${id}` : `multipleChoiceOption_${id}`;

export const feedbackId = (type: OptionsType, id: number): string =>
  isPair(type) ? `trueFalseFeedback_${id}` : `multipleChoiceFeedback_${id}`;
