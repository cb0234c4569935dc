import { logImproveQuestionEvent } from "../../attempt/analytics";
import { reportError } from "../../attempt/error-report";
import { events } from "../events";
import { resumeHintOffer } from "../help/offer";
import { logScreenView } from "../screen/screen-views";
import { player, update } from "../store";
import { firstImprove, type ImproveState, missingInReport } from "./state";

/** Opens the panel in which the learner tells what is wrong with the question on screen. */
export function openImprove(): void {
  const { question, controls } = player();
  const { questionTypeName = "", questionID = "" } = question.questionResponse ?? {};
  update({ improve: { ...firstImprove, isOpen: true, qtype: questionTypeName, qid: questionID } });
  if (controls.mobileView) events.trigger("improveQuestion.open");
  logImproveQuestionEvent({ invoke: "clicked" });
  logScreenView("ReportError");
}

export function closeImprove(): void {
  const { improve, controls } = player();
  if (!improve.isOpen) return;
  update({ improve: { isOpen: false } });
  resumeHintOffer();
  if (controls.mobileView) events.trigger("improveQuestion.close");
}

/** Whatever the learner writes, the last message no longer holds. */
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
  // Meanwhile the panel may have been opened anew.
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
