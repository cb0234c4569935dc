/*
 * Gives other scripts named access to this page through ae: the view opens or shows a question,
 * and the controller fetches one and hands out the hints. Both work on the page's store, so a call
 * from outside redraws the same page.
 */
import type { InstanceWanted } from "../../../assessment/attempts/question-instances";
import type { QuestionInstance } from "../../../assessment/records";
import type { Refusal } from "../../../assessment/requests";
import { type Call, tell } from "../../../assessment/requests";
import { ae } from "../../../runtime/ae";
import { RequestFailure } from "../../../runtime/requests/fetch-reply";
import { NO_QUESTION, openQuestion, previewQuestion, showQuestion } from "./loading";
import { state, update } from "./store";

// What pages that extend this one call by name.

const view = {
  init: openQuestion,
  render: {
    question: showQuestion,
    // The refusal passed in is ignored; the page shows NO_QUESTION whatever the cause.
    errorQuestion: (_?: Refusal) =>
      update({ question: { failure: new RequestFailure(NO_QUESTION, "refused") } }),
  },
};

type Wanted = Pick<InstanceWanted, "questionId" | "questionInstanceId"> &
  Pick<Call<QuestionInstance>, "success">;

const controller = {
  previewQuestion({ success, ...wanted }: Wanted): void {
    const received = (question: QuestionInstance) => {
      // Stores the hints before the callback runs, so that getHint can already answer inside it.
      // The question itself isn't shown here: that is left to the callback.
      update({ hints: question.hints ?? [] });
      success?.(question);
    };
    void tell(previewQuestion(wanted), { success: received, error: view.render.errorQuestion });
  },
  getHint: () => state().hints,
};

export function publishDiscussionPreview(): void {
  ae.views.qp = view;
  ae.controllers.qp = controller;
}

declare module "../../../runtime/ae" {
  interface Controllers {
    qp?: typeof controller;
  }
}
