import { isOrdered, type OptionsType } from "./state";

/** The fields' ids, which others know. */
export const optionId = (type: OptionsType, id: number): string =>
  isOrdered(type) ? `multipleChoiceOption_${id}` : `trueFalseResponse_${id}`;

export const feedbackId = (type: OptionsType, id: number): string =>
  isOrdered(type) ? `multipleChoiceFeedback_${id}` : `trueFalseFeedback_${id}`;
