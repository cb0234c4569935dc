import { hasContent } from "../../../rich-text";
import { type Complaint, REQUIRED } from "../complaint";
import { MOST_WORDS, wordsIn } from "../cutting/judge";
import type { Completion } from "../kind";
import type { ShortAnswerState } from "./state";
import { answerHtml } from "./text";

export const ANSWER_ID = "shortAnswerValue_1";
export const alternateId = (place: number): string => `short_anwer${place}`;

export const tooManyWords = (html: string, type: string): string | null =>
  wordsIn(html) > MOST_WORDS
    ? `More than three words in the answer is not allowed for ${type.replaceAll("-", " ")}`
    : null;

export function shortAnswerComplaints({ text, alternates, type }: ShortAnswerState): Complaint[] {
  const fields = [
    { id: ANSWER_ID, text },
    ...alternates.map((text, place) => ({ id: alternateId(place), text })),
  ];
  return fields.flatMap(({ id, text }) => {
    const html = answerHtml(text);
    const message = hasContent(html) ? tooManyWords(html, type) : REQUIRED;
    return message ? { id, message } : [];
  });
}

export function shortAnswerCompletion(answer: ShortAnswerState): Completion {
  const { text, alternates, feedback, feedbackWrong } = answer;
  const response = [text, ...alternates].some((one) => one.trim() !== "");
  return { response, feedback: response && hasContent(feedback) && hasContent(feedbackWrong) };
}
