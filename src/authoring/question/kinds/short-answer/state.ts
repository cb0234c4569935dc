export interface ShortAnswerState {
  type: "short-answer";
  /** Plain text, unless it holds a formula. The same goes for the alternates. */
  text: string;
  alternates: string[];
  feedback: string;
  feedbackWrong: string;
  remedialConcept: string;
}

export const firstShortAnswer: ShortAnswerState = {
  type: "short-answer",
  text: "",
  alternates: [],
  feedback: "",
  feedbackWrong: "",
  remedialConcept: "",
};
