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

export const issueTypes = [
  "Question",
  "Answer Choices",
  "Hints and Feedback",
  "Object (equations, variables, graphs, images)",
  "Concept Alignment",
];

/** The first thing that a report still lacks; "" when it can be sent. */
export function missingInReport({ errorType, reason, email }: ImproveState, isMember: boolean): string {
  if (!errorType) return "Please select an issue type";
  if (!reason.trim()) return "Please provide some details for your error report.";
  if (isMember) return "";
  if (!email) return "Please provide an email id";
  return validateEmail(email) ? "" : "Incorrect email id";
}

const LOCAL_PART = /^([^\s<>()[\]\\.,;:@"]+(\.[^\s<>()[\]\\.,;:@"]+)*|".+")$/;
const DOMAIN = /^(\[\d{1,3}(\.\d{1,3}){3}\]|([a-z\d-]+\.)+[a-z]{2,})$/i;

/** Also lets nothing but blanks pass. */
function validateEmail(text: string): boolean {
  const at = text.lastIndexOf("@");
  return !text.trim() || (at > 0 && LOCAL_PART.test(text.slice(0, at)) && DOMAIN.test(text.slice(at + 1)));
}
