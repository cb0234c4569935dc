import type { AuthoredTest } from "../../assessment/authored";
import { withoutNulls } from "../../platform/without-nulls";
import { ae } from "../../runtime/ae";
import { RequestFailure } from "../../runtime/requests/fetch-reply";
import { showCreateUpdateSuccessMessage, showStored } from "./actions";
import { getQuestionsInfoByEid } from "./by-hand/loading";
import { logAddQuestionEvent, logEditOptionEvent } from "./events";
import { clearFeedback, errorInTest } from "./feedback";
import { handleBack, resize } from "./host/way-back";
import { saveToWrite } from "./host/write-question";
import { openQuiz, showStoredQuiz } from "./loading";
import { closePreview } from "./preview/actions";
import { permaOf, type SetChange, withoutSet, withSet, withStored } from "./quiz";
import { save } from "./saving/actions";
import { showNotice, showSets } from "./sets/actions";
import { findSets } from "./sets/find";
import type { SetRecord } from "./sets/state";
import { getUniqueTitle, settingsWith, type TestDetail, withSettings } from "./settings/state";
import { change, state, update } from "./store";
import { testObject } from "./test-object";

// What the player, host pages and pages that extend the builder call by name.

interface SaveCall {
  /** Shows no dialog after the save. */
  createOnly?: boolean;
  /** Both keep the form from being changed during the save, even with `createOnly`. */
  showPreview?: boolean;
  showOverlay?: boolean;
  /** Leaves for a new question, once the quiz is stored or has nothing to store yet. */
  newQuestionCallBack?(back?: { _ep: string }): void;
  success?(): void;
  error?(): void;
}

async function createTest(call: SaveCall = {}): Promise<void> {
  const { newQuestionCallBack: leave, success, error, createOnly, showPreview, showOverlay } = call;
  const isNew = !state().quiz.testId;
  const isHeld = !createOnly || showPreview || showOverlay;
  const { end, mayLeave, back } = leave
    ? await saveToWrite({ isHeld })
    : { end: await save({ isHeld }), mayLeave: false };
  if (end instanceof RequestFailure) error?.();
  if (end === "saved") success?.();
  if (mayLeave) leave?.(back);
  else if (end === "saved" && !createOnly) showStored(isNew);
}

function updateTestDetail(detail: TestDetail): void {
  const settings = settingsWith(state().settings, detail);
  change({ settings, quiz: withSettings(state().quiz, settings) });
}

interface DetailView {
  isShuffle?: boolean;
  isHintShown?: boolean;
  isSolutionShown?: boolean;
  /** Seconds. */
  timeLimit?: number;
  noAttempts?: number;
  /** Whether these are the stored values, which are no change. */
  firstLoad?: boolean;
}

function showDetail(shown: DetailView): void {
  updateTestDetail({
    shuffle: shown.isShuffle,
    show_hints: shown.isHintShown,
    enable_solution: shown.isSolutionShown,
    timelimit: shown.timeLimit,
    noofattempts: shown.noAttempts,
  });
  if (shown.firstLoad) update({ isUnsaved: false });
}

const showMessage = (message: string) => update({ dialog: { id: "messageModal", message } });

const setPlace = (fields: Partial<ReturnType<typeof state>["place"]>) =>
  update({ place: { ...state().place, ...fields } });

const view = {
  init: openQuiz,
  render: {
    test: (test: AuthoredTest) => showStoredQuiz(withStored(state().quiz, withoutNulls(test))),
    exercise: (set: SetRecord) =>
      showSets(
        state().sets.filter(({ encodedID }) => encodedID !== set.encodedID),
        [set],
      ),
    testDetailView: showDetail,
    featureTooltip: showNotice,
    testOptions: clearFeedback,
  },
  getTitle: () => state().settings.title,
  getItemList: () => state().sets.map(({ encodedID, count }) => ({ encodedID, count })),
  errorInTest,
  errorInLoading: () => update({ opening: { failure: new RequestFailure("Test not available", "refused") } }),
  showMessage,
  showResetModal: showMessage,
  showCreateUpdateSuccessMessage,
  getParam() {
    const { action, impersonateMemberID, testPerma, testId, encodedID, user } = state().place;
    return { action, impersonateMemberID, testPerma, testId, encodedID, user };
  },
  setAction: (action: "create" | "edit") => setPlace({ action }),
  closePreview,
  createTest,
  getUniqueTitle: () => getUniqueTitle(),
};

const setItems = (itemsInput: ReturnType<typeof state>["quiz"]["itemsInput"]) =>
  change({ quiz: { ...state().quiz, itemsInput } });

interface SetsWanted {
  /** One concept's id, or several joined with ",". */
  eid: string;
  newQuestionFlag?: boolean;
}

const controller = {
  getTestDetail({ testId = "", testPerma = "" }): void {
    setPlace({ action: "edit", testId, testPerma });
    void openQuiz();
  },
  getTestData: () => testObject(state()),
  getTestHandle: () => permaOf(state().quiz),
  updateItemsInput(set: SetChange, isRemoved = false): void {
    const { itemsInput } = state().quiz;
    setItems(isRemoved ? withoutSet(itemsInput, set.encodedID) : withSet(itemsInput, set));
  },
  resetItemsInput: () => setItems(state().quiz.lastSavedItemsInput),
  updateTestDetail,
  createTest,
  logEditOptionEvent,
  logAddQuestionEvent,
  getExerciseDetail: ({ eid, newQuestionFlag }: SetsWanted) => findSets(eid, Boolean(newQuestionFlag)),
  /** Like `getExerciseDetail`, for concepts whose branch is known. */
  renderQuestionSet: ({ eid, newQuestionFlag, branchHandle }: SetsWanted & { branchHandle?: string }) =>
    findSets(eid, Boolean(newQuestionFlag), branchHandle),
  getQuestionsInfoByEid,
};

export function publishQuizBuilder(): void {
  ae.views.tb = view;
  ae.controllers.tb = controller;
  window.assessmentFrameListener = { resize, handleBack };
  Object.defineProperties(globalThis, {
    _referrer: { get: () => state().place.referrer, configurable: true },
    _coversheetURL: { get: () => state().place.coversheetURL, configurable: true },
  });
}

declare module "../../runtime/ae" {
  interface Controllers {
    tb?: typeof controller;
  }
}
