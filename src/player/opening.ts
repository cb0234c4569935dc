import { isStudent } from "../assessment/member/roles";
import type { Test } from "../assessment/records";
import { logSignUpEvent } from "../attempt/analytics";
import { getUserInfo, openTest } from "../attempt/opening/opening";
import { pageOpened } from "../attempt/record/attempt";
import { loadLate } from "../platform/late-code";
import { phone } from "../platform/phone";
import { question as kinds } from "../questions/registry";
import { readPlayerAddress } from "../runtime/address/player-address";
import { dropRestart, takeAgreement } from "../runtime/address/restart";
import type { PlayerView } from "../runtime/ae";
import { submitForHost } from "./actions";
import { boostAlone, offerCheckpoints } from "./checkpoints/late";
import { events } from "./events";
import { errorDrawing } from "./failures";
import { guidedPractice, questionPreview, startPractice, startQuiz } from "./launch";
import { readLayout } from "./page/layout";
import { prepareQuestionArea } from "./question/area";
import { followMouse } from "./question/mouse-moves";
import { testInfoSettings } from "./run/first-request";
import { allowsAdaptive, takeTest } from "./run/state";
import { player, update } from "./store";

/** Reads what the page was opened for, and asks for it. */
function init(): void {
  update({ run: readPlayerAddress(location.href), controls: readLayout() });
  prepareQuestionArea();
  // Leaves the whole screen to the question.
  if (assessment_configs.isApp()) phone.statusBar?.hide();
  const { run } = player();
  if (run.isPracticeWidget) window.submitTestFromWidget = submitForHost;
  pageOpened(Boolean(run.isPreview), run.referrer);

  if (run.testType === "previewQuestion") {
    update({ run: { questionId: run.questionId || run.testId } });
    stayPlain();
    questionPreview();
  } else if (run.testType === "spacedPractice") {
    boostAlone();
  } else {
    askForTest();
  }
  // Loads the most frequent kind of question while the service prepares the first one.
  kinds.load("multiple-choice").catch(() => {});
  followMouse();
}

function askForTest(): void {
  const { run, controls } = player();
  if (!run.testId && !run.testPerma) errorDrawing.error();
  else openTest(testInfoSettings(run));
  if (run.rasp && run.referrer) {
    logSignUpEvent({ referrer_at: "pr_exhausted", authType: run.authType });
  }
  events.trigger("init", {
    mobileView: controls.mobileView,
    userSignedIn: run.userSignedIn,
    isPreview: run.isPreview,
    context: run.context,
    _showQuorvi: false,
  });
}

/** Switches adaptive practice off for as long as the page lives. */
const stayPlain = () => assessment_configs.setAdaptive(false);

/** Takes in the test that the address names. */
function initTest({ test }: { test: Test }): void {
  const run = takeTest(player().run, test);
  if (assessment_configs.isApp()) run.context = "davidiveDar";
  update({ run, screen: { page: "testLoader" } });
  checkUserInfoForPractice({ response: { test } });
  if (!allowsAdaptive(run)) stayPlain();
  events.trigger("initTest");
}

/** Learns who practises: the flows beside the practice are for students alone. */
function checkUserInfoForPractice(_: { response: { test: Test } }): void {
  getUserInfo({
    success({ member }) {
      update({ run: { isStudent: isStudent(member) } });
      offerCheckpoints();
    },
  });
}

/** Starts the kind of run that the test has turned out to be. */
async function startTest(): Promise<void> {
  if (player().run.isRestartPractice) {
    const isAgreed = takeAgreement() || (await wantsToRestart().catch(() => false));
    update({ run: { isRestartPractice: isAgreed } });
    if (!isAgreed) dropRestart();
  }
  const { run } = player();
  if (run.isGuidedPractice) guidedPractice();
  else if (run.testType === "practice" || run.testType === "spaced practice") startPractice();
  else if (run.testType === "quiz") {
    update({ run: { quizmode: true } });
    startQuiz();
  }
}

/** Asks whether to begin anew. Loaded late, since that is seldom needed. */
const wantsToRestart = async () =>
  (await loadLate(() => import("../components/confirm-restart"))).confirmRestart();

/** What the attempt calls while the page opens, in this order. */
export const openingOperations = {
  init,
  initTest,
  checkUserInfoForPractice,
  startTest,
} satisfies Partial<PlayerView>;
