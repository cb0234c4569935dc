import type { PlayerView } from "../../runtime/ae";
import { player, update } from "../store";
import { getUrlParam } from "./address";
import { testTypeOf } from "./state";

/** What other parts of the app call here. */
export const runOperations = {
  init() {},
  initTest() {},
  startTest() {},
  getDataForPractice: () => ({}),
  initQuestionHelper() {},
  renderTestDetails() {},
  handlePracticeWidget() {},
  checkUserInfoForPractice() {},

  getTestType: () => testTypeOf(player().run),
  isGuidedPractice: () => player().run.isGuidedPractice,
  isPreviewQuestion: () => player().run.testType === "previewQuestion",
  isSummerChallenge: () => player().run.isSC,
  isEmbed: () => player().run.isEmbed,
  getPracticeWidgetFlag: () => player().run.isPracticeWidget,
  unsetPracticeWidget() {
    update({ run: { isPracticeWidget: false } });
  },
  getRestartStatus: () => player().run.isRestartPractice,
  setRestartStatus(isRestartPractice) {
    update({ run: { isRestartPractice } });
  },
  setWidgetCookie() {},
  getContextEIDs: () => player().run.contextEIDs,
  getPolicyValue: () => "",
  getUrlParam: (name) => getUrlParam(name),
  setUserLogin(userSignedIn) {
    update({ run: { userSignedIn } });
  },
} satisfies Partial<PlayerView>;
