import { publishAttempt, startAttempt } from "../attempt/publish";
import { draw } from "../platform/markup";
import { publishQuestions } from "../questions/publish";
import { arrangeDialogs } from "./dialog";
import { publishPlayer } from "./publish";
import { markPage } from "./screen/marks";
import { firstState } from "./state";
import { startStore } from "./store";
import { playerPage } from "./view";

/** What the index page puts into its container before it starts the player. */
export const template = playerPage(firstState());

export function start(): void {
  const container = document.getElementById("appContainer")!;
  startStore((state) => {
    markPage(state);
    draw(playerPage(state), container);
    arrangeDialogs(container);
  });
  publishQuestions();
  publishPlayer();
  publishAttempt();
  globalThis.adaptiveApp?.init();
  startAttempt();
}
