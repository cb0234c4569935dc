import type { AuthoredOption } from "../../../../assessment/records";
import { firstShortAnswer, type ShortAnswerState } from "./state";
import { asTyped } from "./text";

export function shortAnswerRecord(answer: ShortAnswerState): AuthoredOption[] {
  const { text, alternates, feedback, feedbackWrong, remedialConcept } = answer;
  if (!text.trim()) return [];
  return [
    {
      displayText: asTyped(text),
      isCorrect: "T",
      feedback,
      feedbackWrong,
      ...(alternates.length > 0 && { variations: alternates.map(asTyped) }),
      remedialConcept,
    },
  ];
}

export function readShortAnswer([record = {}]: AuthoredOption[]): ShortAnswerState {
  return {
    ...firstShortAnswer,
    text: record.displayText ?? "",
    alternates: record.variations ?? [],
    feedback: record.feedback ?? "",
    feedbackWrong: record.feedbackWrong ?? "",
    remedialConcept: record.remedialConcept ?? "",
  };
}
