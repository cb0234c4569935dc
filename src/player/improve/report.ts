import { reportError } from "../../attempt/error-report";
import { logImproveQuestionEvent } from "../../attempt/later-events";
import { logScreenView } from "../page/screen-views";
import { player, update } from "../store";
import { missingInReport } from "./rules";
import type { ImproveState } from "./state";

/** Takes up what the learner writes. The last message goes away. */
export function write(change: Partial<Pick<ImproveState, "errorType" | "reason" | "email">>): void {
  const isOver = player().improve.step !== "writing";
  update({ improve: isOver ? change : { ...change, message: "", tone: "" } });
}

export function sendReport(): void {
  const { improve, run } = player();
  const { qid, errorType, reason, email, step } = improve;
  if (!qid || step !== "writing") return;
  const missing = missingInReport(improve, run.userSignedIn);
  if (missing) {
    update({ improve: { message: missing, tone: "wrong-block" } });
    return;
  }
  update({ improve: { step: "sent", message: "Reporting error ", tone: "" } });
  // Ignored if the panel was closed and opened again meanwhile.
  const answer = (change: Partial<ImproveState>) =>
    player().improve.step === "sent" && update({ improve: change });
  reportError({
    questionId: qid,
    errorTypeID: errorType,
    reason,
    email: run.userSignedIn ? "" : email,
    success() {
      answer({
        step: "accepted",
        message: "Thank you for your feedback! We will review your report in a timely manner.",
        tone: "correct-block",
      });
      logImproveQuestionEvent({ invoke: "submitted", issueType: errorType });
    },
    // What the learner wrote stays, and can be sent again.
    error: () =>
      answer({
        step: "writing",
        message: "There is some problem in submitting the report. Please try again later",
        tone: "wrong-block",
      }),
  });
  logScreenView("ReportErrorSubmit");
}
