import type { PlayerRender, PlayerView } from "../../runtime/ae";
import { checkKeyQuestionsEnvCond, keyQuestionAnim } from "../key-question";
import { player } from "../store";
import { feedback, timeSpent } from "./answering";
import { showRetryButton } from "./retry";
import { drawQuestion } from "./showing";

/** What the page publishes of this region. */
export const questionOperations = {
  getAdaptiveQuestionTimeSpent: timeSpent,
  showRetryButton,
  checkKeyQuestionsEnvCond,
  isKeyAnimationActive: () => player().question.cheer !== null,
} satisfies Partial<PlayerView>;

export const questionDrawing = {
  question: drawQuestion,
  /** Does nothing: the player reads the type from the question. */
  setQuestion() {},
  feedback,
  keyQuestionAnim,
} satisfies Partial<PlayerRender>;
