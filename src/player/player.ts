import { publishAttempt, startAttempt } from "../attempt/publish";
import { arrangeDialogs } from "../components/dialog";
import { loadLate } from "../platform/late-code";
import { draw } from "../platform/markup";
import { publishQuestions } from "../questions/publish";
import { isMobileDevice } from "../runtime/device";
import type { PageKind } from "../runtime/index-page/url-resolver";
import { attemptPage } from "./attempt-page";
import { events } from "./events";
import { followWaysBack } from "./leaving/ways-back";
import { startControls } from "./listening";
import { publishPlayer } from "./publish";
import { markPage } from "./screen/marks";
import { firstState, type PlayerState } from "./state";
import { startStore, update } from "./store";
import { playerPage } from "./view";

/** What the index page becomes. */
export const playerKind = (): PageKind => ({ template: playerPage(firstState()), start });

let around: typeof import("./around") | undefined;
let loading = false;

function start(): void {
  const container = document.getElementById("appContainer")!;
  startStore((state) => {
    markPage(state);
    draw(playerPage(state, around), container);
    arrangeDialogs(container);
    if (needsRest(state)) loadRest();
  });
  publishQuestions();
  publishPlayer();
  // The code of pad and help comes while the learner reads the first question, and is tried again when it is wanted.
  events.on("renderQuestion", (drawn) => {
    loadLate(() => import("./pad/actions"))
      .then(({ givePad }) => givePad(drawn))
      .catch(() => {});
    loadLate(() => import("./help/actions")).catch(() => {});
  });
  // Only other people's pages switch the discussions on.
  events.on("init", (page) => {
    if (page._showQuorvi)
      loadLate(() => import("./discussion/discussion")).then((it) => it.followQuestions(page));
  });
  startControls(container);
  publishAttempt(attemptPage);
  globalThis.adaptiveApp?.init();
  startAttempt();
  followWaysBack();
}

/** Nothing but the first question, or what comes instead of it, is drawn without the rest of the page. */
function needsRest({ screen, question, dialogs, voice, errors }: PlayerState): boolean {
  const isFirst = screen.page === "testLoader" || screen.page === "container";
  const isStanding = question.mode !== "" && !question.isSettling;
  const hasOther = voice.walkthrough || dialogs.open !== null || errors.questionError !== "";
  return !isFirst || isStanding || hasOther;
}

/** Loads what the learner doesn't wait for. */
async function loadRest(): Promise<void> {
  if (around || loading) return;
  loading = true;
  try {
    const [loaded, { startRest }] = await Promise.all([
      loadLate(() => import("./around")),
      loadLate(() => import("../shell/start/rest")),
    ]);
    startRest();
    if (assessment_configs.isApp()) globalThis.davidiveDarHelper?.initRootPath("../..");
    if (isMobileDevice()) loaded.hearGestures(document.getElementById("appContainer")!);
    loaded.closeHostMenus();
    around = loaded;
    update({});
  } catch {
    // The next change of the page tries again.
  } finally {
    loading = false;
  }
}
