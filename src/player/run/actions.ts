import type { Test } from "../../assessment/records";
import { isStudent } from "../../assessment/roles";
import { logSignUpEvent } from "../../attempt/analytics";
import { getUserInfo, openTest } from "../../attempt/opening/opening";
import { setPreview, setTestDataByValue } from "../../attempt/record";
import { phone } from "../../platform/phone";
import { question as kinds } from "../../questions/registry";
import { getUrlParam } from "../../runtime/address/addresses";
import { readPlayerAddress } from "../../runtime/address/player-address";
import { dropRestart, takeAgreement } from "../../runtime/address/restart";
import type { PlayerRender, PlayerView } from "../../runtime/ae";
import { submitForHost } from "../ending/actions";
import { errorDrawing } from "../errors/actions";
import { events } from "../events";
import { boostAlone, offerCheckpoints } from "../gates/late";
import { readLayout } from "../page/layout";
import { setWidgetCookie } from "../page/widget-gate";
import { prepareQuestionArea } from "../question/area";
import { followMouse } from "../question/mouse-moves";
import { player, update } from "../store";
import { testInfoSettings } from "./first-request";
import { getDataForPractice, guidedPractice, questionPreview, startPractice, startQuiz } from "./launch";
import { allowsAdaptive, getPolicyValue, takeTest, testTypeOf } from "./state";

/** Reads what the page was opened for, and asks for it. */
function init(): void {
  update({ run: readPlayerAddress(location.href), controls: readLayout() });
  prepareQuestionArea();
  // The question gets the whole screen.
  if (assessment_configs.isApp()) phone.statusBar?.hide();
  const { run } = player();
  if (run.isPracticeWidget) window.submitTestFromWidget = submitForHost;
  setPreview(Boolean(run.isPreview));
  setTestDataByValue("referrer", run.referrer);

  if (run.testType === "previewQuestion") {
    update({ run: { questionId: run.questionId || run.testId } });
    stayPlain();
    questionPreview();
  } else if (run.testType === "spacedPractice") {
    boostAlone();
  } else {
    askForTest();
  }
  // The most frequent kind comes while the service prepares the first question.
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

/** Adaptive practice is off from here on, for this page. */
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

/** Seldom is anybody asked. */
const wantsToRestart = async () => (await import("../../components/confirm-restart")).confirmRestart();

/** What other parts of the app call here. */
export const runOperations = {
  init,
  initTest,
  startTest,
  getDataForPractice,
  initQuestionHelper: (settings) => settings?.initWidget?.(),
  /** The page is drawn from the run's own state: nothing is left to do. */
  renderTestDetails() {},
  /** It shows its first question without the test's having been taken in. */
  handlePracticeWidget(test) {
    update({ run: takeTest(player().run, test) });
  },
  checkUserInfoForPractice,

  getTestType: () => testTypeOf(player().run),
  getContext: () => player().run.context,
  isGuidedPractice: () => player().run.isGuidedPractice,
  isPreviewQuestion: () => player().run.testType === "previewQuestion",
  isSummerChallenge: () => player().run.isSC,
  isEmbed: () => player().run.isEmbed,
  isUserLogin: () => player().run.userSignedIn,
  getPracticeWidgetFlag: () => player().run.isPracticeWidget,
  unsetPracticeWidget() {
    update({ run: { isPracticeWidget: false } });
  },
  getRestartStatus: () => player().run.isRestartPractice,
  setRestartStatus(isRestartPractice) {
    update({ run: { isRestartPractice } });
  },
  /** Others may look at it. The request for the next question tells the service by itself. */
  setResumeActivity(isResumed) {
    update({ run: { isResumed } });
  },
  setWidgetCookie,
  getContextEIDs: () => player().run.contextEIDs,
  getPolicyValue: (policies, name) => getPolicyValue(player().run, policies, name),
  getUrlParam: (name) => getUrlParam(name),
  setUserLogin(userSignedIn) {
    update({ run: { userSignedIn } });
  },
} satisfies Partial<PlayerView>;

export const runDrawing = {
  practice: startPractice,
  quiz: startQuiz,
  guidedPractice,
  questionPreview,
} satisfies Partial<PlayerRender>;
