import { ae } from "../../runtime/ae";
import { practiceLib } from "../grading/practice-lib";
import { type Call, get, given, post } from "../requests";
import { postLastAnswer, type QuizAnswerCall } from "./last-answer";
import type { SpacedPractice } from "./next-practices";
import type { TestInfo } from "./tests";

/** How hard the learner found the memory boost. */
export type Difficulty = "hard" | "normal" | "easy";

export interface Rating {
  testScoreId?: string;
  difficulty?: Difficulty;
}

export const ratingPath = ({ testScoreId = "", difficulty }: Rating) =>
  `/assessment/api/mark/spacedPractice/difficulty/${testScoreId}?difficulty=${difficulty ?? ""}`;

export const sendFeedbackInfo = (call: Call<unknown> & Rating): void =>
  post(ratingPath(call), call, given(call, "difficulty"));

/** Whether a concept has a memory boost. */
export function getSpacedPracticeAvailability(
  call: Call<{ spacedPractice?: SpacedPractice }> & { baseEID?: string },
): void {
  get(offerPath(call.baseEID), call);
}

export const offerPath = (encodedID = "") => `/assessment/api/get/spacedPractice/prereqs/${encodedID}`;

export const boostPath = (encodedId: string) =>
  `/assessment/api/get/info/test/spaced%20practice/encodedid/${encodedId}`;

/** The memory boost of a concept as a test. */
export const getMemoryBoost = (call: Call<TestInfo> & { encodedId: string }): void =>
  get(boostPath(call.encodedId), call);

/** Grades an answer, and posts the last. Its feedback waits until the service has the answer. */
export function submitBoostAnswer(call: QuizAnswerCall): void {
  const verdict = practiceLib.evaluatePractice(call.data);
  if (!call.data.submitLastAnswer) {
    call.success?.(verdict);
    return;
  }
  postLastAnswer(call, {
    taken() {
      call.success?.(verdict);
      ae.views.spacedPractice?.submitTest();
    },
    repeat: submitBoostAnswer,
  });
}
