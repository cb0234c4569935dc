/** What the learner says is wrong with a question, and what became of it. */
export interface ImproveState {
  /** The panel is open. */
  isOpen: boolean;
  /** The question on screen when the panel was opened; "" before the first one. */
  qtype: string;
  qid: string;
  errorType: string;
  reason: string;
  /** Asked of guests alone. */
  email: string;
  /** The line above the buttons. */
  message: string;
  tone: "" | "correct-block" | "wrong-block";
  /** While it is "sent", nobody sends it twice; one that was refused is written on. */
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
