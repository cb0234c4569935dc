/** What the learner says is wrong with a question, and what became of it. */
export interface ImproveState {
  /** The panel is open. */
  isOpen: boolean;
  /** The kind of question on screen when the panel was opened; "" before the first question. */
  qtype: string;
  qid: string;
  errorType: string;
  reason: string;
  /** Asked of guests alone. */
  email: string;
  /** The line above the buttons. */
  message: string;
  tone: "" | "correct-block" | "wrong-block";
  /** While it is "sent", it can't be sent again. After a refusal it is "writing" once more. */
  step: "writing" | "sent" | "accepted";
}

export const firstImprove: ImproveState = {
  isOpen: false,
  qtype: "",
  qid: "",
  errorType: "",
  reason: "",
  email: "",
  message: "",
  tone: "",
  step: "writing",
};
