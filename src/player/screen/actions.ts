import { answeredCount } from "../../attempt/questions/next";
import type { PlayerRender, PlayerView } from "../../runtime/ae";
import { player, update } from "../store";

/** What other parts of the app call here. */
export const screenOperations = {
  hideContainer: () => leave("container"),
  hideLoader: () => leave("testLoader"),
  hideHeader() {
    update({ screen: { hasHeader: false } });
  },
} satisfies Partial<PlayerView>;

function leave(page: "container" | "testLoader"): void {
  if (player().screen.page === page) update({ screen: { page: null } });
}

/** Shows the question's page with its header. */
export const showQuestionPage: PlayerRender["container"] = () => {
  const { run, screen } = player();
  update({
    screen: { hasHeader: true, page: run.continueLoading ? screen.page : "container" },
    // Whoever goes on with an attempt has answered some already.
    progress: { completed: answeredCount(), total: run.noOfQuestions },
  });
};
