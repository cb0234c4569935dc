import { type AnswerPlace, answerPlaces, hasContent } from "../../../rich-text";
import type { Question } from "../../state";
import { type Complaint, REQUIRED } from "../complaint";
import { STEM } from "../cutting/judge";
import type { Completion } from "../kind";
import { tooManyWords } from "../short-answer/checks";
import { blankOf } from "./changes";
import type { BlanksState } from "./state";

export const wordsId = (number: number): string => `shortAnswerValue_${number}`;

export const alternateId = (number: number, place: number): string => `alternateAnswer_${number}_${place}`;

const isFilled = ({ html }: AnswerPlace) => hasContent(html);

export function blanksComplaints({ type }: BlanksState, { stem }: Question): Complaint[] {
  const places = answerPlaces(stem);
  // Without answers the complaint is about the stem, where they are made.
  if (places.length === 0) return [{ id: STEM, message: REQUIRED }];
  return places.flatMap((place) => {
    const message = isFilled(place) ? tooManyWords(place.html, type) : REQUIRED;
    return message ? { id: wordsId(place.number), message } : [];
  });
}

export function blanksCompletion(answers: BlanksState, { stem }: Question): Completion {
  const filled = answerPlaces(stem).filter(isFilled);
  const remarks = filled.map(({ number }) => blankOf(answers, number));
  const response = filled.length > 0;
  const isSaid = remarks.every(
    ({ feedback, feedbackWrong }) => hasContent(feedback) && hasContent(feedbackWrong),
  );
  return { response, feedback: response && isSaid };
}
