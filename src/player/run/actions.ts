import { getUrlParam } from "../../runtime/address/addresses";
import type { PlayerRender, PlayerView } from "../../runtime/ae";
import { getDataForPractice, guidedPractice, questionPreview, startPractice, startQuiz } from "../launch";
import { setWidgetCookie } from "../page/widget-gate";
import { player, update } from "../store";
import { getPolicyValue, takeTest, testTypeOf } from "./state";

/** What the page publishes of this region. */
export const runOperations = {
  getDataForPractice,
  initQuestionHelper: (settings) => settings?.initWidget?.(),
  /** Does nothing: the page is drawn from the run's own state. */
  renderTestDetails() {},
  /** Takes in the test of the practice widget, which opens without `initTest`. */
  handlePracticeWidget(test) {
    update({ run: takeTest(player().run, test) });
  },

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
  /** Only kept for others who read it: the service learns it from the request for the next question. */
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
