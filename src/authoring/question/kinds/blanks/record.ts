import type { AuthoredOption } from "../../../../assessment/records";
import type { AnswerPlace } from "../../../rich-text";
import { asTyped } from "../short-answer/text";
import { type BlanksState, type BlanksType, emptyBlank } from "./state";
import { answerText } from "./text";

/** A record for each answer in the stem that isn't empty, in the stem's order. */
export function blanksRecord({ type, blanks }: BlanksState, places: AnswerPlace[]): AuthoredOption[] {
  return places.map(({ number, html }, index) => {
    const blank = blanks.find((one) => one.number === number) ?? emptyBlank(number);
    const { alternates, feedback, feedbackWrong, remedialConcept } = blank;
    const isFilledIn = type === "fill-in-the-blanks";
    return {
      displayText: answerText(type, html),
      isCorrect: "T",
      ...(isFilledIn && alternates.length > 0 && { variations: alternates.map(asTyped).filter(Boolean) }),
      feedback,
      feedbackWrong,
      ansSeq: index + 1,
      ...(!isFilledIn && { wordsTolerance: 0 }),
      remedialConcept,
    };
  });
}

/** The records stand in the order of their places, which are numbered from 1. */
export function readBlanks(type: BlanksType, records: AuthoredOption[]): BlanksState {
  const blanks = records.map((record, index) => ({
    number: index + 1,
    alternates: record.variations ?? [],
    feedback: record.feedback ?? "",
    feedbackWrong: record.feedbackWrong ?? "",
    remedialConcept: record.remedialConcept ?? "",
  }));
  return { type, blanks };
}
