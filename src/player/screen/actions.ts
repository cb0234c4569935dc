import { answeredCount } from "../../attempt/questions/next";
import type { PlayerRender } from "../../runtime/ae";
import { player, update } from "../store";

/** Shows the question's page with its header. */
export const showQuestionPage: PlayerRender["container"] = () => {
  const { run, screen } = player();
  update({
    screen: { hasHeader: true, page: run.continueLoading ? screen.page : "container" },
    // An attempt that is continued has answers already.
    progress: { completed: answeredCount(), total: run.noOfQuestions },
  });
};
