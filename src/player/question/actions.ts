import type { PlayerRender, PlayerView } from "../../runtime/ae";
import { checkKeyQuestionsEnvCond, keyQuestionAnim } from "../key-question";
import { player } from "../store";
import { feedback, timeSpent } from "./answering";
import { showRetryButton } from "./retry";
import { drawQuestion } from "./showing";

/** What other parts of the app call here. */
export const questionOperations = {
  getAdaptiveQuestionTimeSpent: timeSpent,
  showRetryButton,
  checkKeyQuestionsEnvCond,
  isKeyAnimationActive: () => player().question.cheer !== null,
} satisfies Partial<PlayerView>;

export const questionDrawing = {
  question: drawQuestion,
  /** The player reads it from the question. */
  setQuestion() {},
  feedback,
  keyQuestionAnim,
} satisfies Partial<PlayerRender>;
