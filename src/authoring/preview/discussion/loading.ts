/*
 * Fetches the question instance that the address names and moves its outcome into the store, from
 * which the page is drawn. A question that arrives goes through showQuestion, which also starts
 * the discussion below it.
 */
import { type InstanceWanted, renderQuestionInstance } from "../../../assessment/attempts/question-instances";
import { isKnownToSite } from "../../../assessment/member";
import type { QuestionInstance } from "../../../assessment/records";
import { failureOf, outcomeOf } from "../../../components/outcome";
import { leaveAlone } from "../../../runtime/leave";
import { RequestFailure } from "../../../runtime/requests/fetch-reply";
import { maySendToSignIn } from "../../../runtime/sign-in-visit";
import { instanceIn, signInAddress } from "./address";
import { discuss } from "./discussion";
import { firstState } from "./state";
import { update } from "./store";

export const NO_QUESTION = "Unable to load question. Try after some time";

/** Members alone read what others say. */
export async function checkMember(): Promise<void> {
  // The second condition is asked just for visitors whom the site doesn't know.
  if (!(await isKnownToSite()) && maySendToSignIn()) leaveAlone(signInAddress(location.href));
}

export async function openQuestion(): Promise<void> {
  const instance = instanceIn(location);
  if (!instance) return;
  update({ question: "waiting" });
  const question = await outcomeOf(previewQuestion({ questionInstanceId: instance.id }));
  const failure = failureOf(question);
  // The reader gets one fixed message, while the reason of the original failure is kept.
  if (failure) update({ question: { failure: new RequestFailure(NO_QUESTION, failure.reason) } });
  else if ("payload" in question) showQuestion(question.payload);
}

export function showQuestion(question: QuestionInstance): void {
  // Spreading firstState closes the hints and returns to hint 1, so that no progress carries over
  // from an earlier question.
  update({ ...firstState, question: { payload: question }, hints: question.hints ?? [] });
  // The question's own id steps in where the address has parameters but no qIID.
  void discuss(question, instanceIn(location)?.id ?? question._id);
}

export const previewQuestion = (wanted: Pick<InstanceWanted, "questionId" | "questionInstanceId">) =>
  renderQuestionInstance({ ...wanted, preview: true });
