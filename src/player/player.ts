import { publishAttempt, startAttempt } from "../attempt/publish";
import { draw } from "../platform/markup";
import { publishQuestions } from "../questions/publish";
import { startControls } from "./controls/start";
import { arrangeDialogs } from "./dialog";
import { followWaysBack } from "./leaving/ways-back";
import { startPads } from "./pad/actions";
import { publishPlayer } from "./publish";
import { markPage } from "./screen/marks";
import { firstState, type PlayerState } from "./state";
import { startStore, update } from "./store";
import { playerPage } from "./view";

/** What the index page puts into its container before it starts the player. */
export const template = playerPage(firstState());

export function start(): void {
  const container = document.getElementById("appContainer")!;
  startStore((state) => {
    markPage(state);
    draw(playerPage(state, around), container);
    arrangeDialogs(container);
    if (!around && needsAround(state)) loadAround();
  });
  publishQuestions();
  publishPlayer();
  startPads();
  startControls(container);
  publishAttempt();
  globalThis.adaptiveApp?.init();
  startAttempt();
  followWaysBack();
}

let around: typeof import("./around") | undefined;
let loading = false;

/** Nothing but the first question, or what comes instead of it, is drawn without the rest of the page. */
function needsAround({ screen, question, dialogs }: PlayerState): boolean {
  const isFirst = ["testLoader", "container", "errorPage"].includes(screen.page ?? "container");
  return !isFirst || question.mode !== "" || dialogs.open !== null;
}

function loadAround(): void {
  if (loading) return;
  loading = true;
  import("./around")
    .then((loaded) => {
      around = loaded;
      update({});
    })
    // Tried again with the next change of the page.
    .catch(() => {})
    .finally(() => {
      loading = false;
    });
}
