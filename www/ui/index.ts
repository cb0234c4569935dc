import { loadLate } from "../../src/platform/late-code";
import { askAhead, isPlayerAddress } from "../../src/player/run/first-request";
import { startIndexPage } from "../../src/runtime/index-page/start";
import { startFirst } from "../../src/shell/start/first";

startFirst();
// The player loads the rest itself, behind its first question.
if (!isPlayerAddress()) {
  // Loaded now, since most visitors need it. If that fails, the page says so when it opens the details.
  loadDetails().catch(() => {});
  (await loadLate(() => import("../../src/shell/start/rest"))).startRest();
}
startIndexPage({
  testView() {
    askAhead();
    return loadLate(() => import("../../src/player/player")).then(({ playerKind }) => playerKind());
  },
  testDetail: async () => (await loadDetails()).detailsKind(loadPlayer),
});

function loadDetails() {
  return loadLate(() => import("../../src/details"));
}

/** Loads the player's code while the learner still reads about the practice. */
async function loadPlayer(): Promise<void> {
  await Promise.all([
    loadLate(() => import("../../src/player/player")),
    loadLate(() => import("../../src/platform/formulas/formula")),
  ]);
  await Promise.all(["KaTeX_Main", "KaTeX_Math"].map((font) => document.fonts.load(`1em ${font}`)));
}
