import type { ImproveState } from "./state";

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

/** Whether the address can be one. Blanks alone pass, too. */
function validateEmail(text: string): boolean {
  const at = text.lastIndexOf("@");
  return !text.trim() || (at > 0 && LOCAL_PART.test(text.slice(0, at)) && DOMAIN.test(text.slice(at + 1)));
}
