/*
 * Fetches one question by its ID, either an item of a guided practice or an author's preview,
 * instead of the next open sequence of an attempt. Both paths write the question into the shared
 * record before the caller's `success` runs. The guided path also takes the attempt's ID from the
 * reply, and asks again after delivery when something is kept under that ID.
 */
import * as client from "../../assessment/attempts/question-instances";
import type { QuestionInstance } from "../../assessment/records";
import { type Call, tell } from "../../assessment/requests";
import { course } from "../course";
import { deliverAttempt } from "../kept/opening";
import { keptOf } from "../kept/store";
import { testData } from "../record";
import { attemptNamed, singleWanted } from "../record/attempt";
import { singleQuestionShown } from "../record/question";
import { view } from "../view";

type GuidedCall = Parameters<typeof client.renderGuidedPracticeQuestion>[0];
type PreviewCall = client.InstanceWanted & Call<QuestionInstance>;

/** Gets one item of a guided practice, which has no attempt to start. */
export function renderGuidedPracticeQuestion(call: GuidedCall): void {
  const { testId, questionId, success, error } = call;
  singleWanted(testId, view().getContextEIDs());
  client.renderGuidedPracticeQuestion({
    testId,
    questionId,
    success(question) {
      const { testScoreID = "" } = question;
      // Has to be compared before `attemptNamed` stores the new ID, or it would always be false.
      // Since the ID is stored before the repeated request, a second reply with the same ID goes
      // on to show its question.
      const isOpening = testData.testScoreID !== testScoreID;
      attemptNamed(testScoreID);
      if (isOpening && keptOf(testScoreID)) {
        deliverAttempt(testScoreID).then(() => renderGuidedPracticeQuestion(call));
        return;
      }
      const sequence = question.sequence ?? testData.sequence;
      singleQuestionShown(question, { sequence, lastTime: view().getTime() });
      course.answerTaken = false;
      success?.(question);
    },
    error,
  });
}

/** Gets one question as its author previews it. */
export function renderPreviewQuestion({ questionId, questionInstanceId, success, error }: PreviewCall): void {
  const reply = client.renderQuestionInstance({ questionId, questionInstanceId, preview: true });
  void tell(reply, {
    success(question) {
      // A reply without `evalData` leaves the present one in place.
      const evalData = question.evalData ?? testData.evalData;
      singleQuestionShown(question, { policies: question.policies, evalData });
      success?.(question);
    },
    error,
  });
}
