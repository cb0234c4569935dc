import type { AuthoredTest } from "../../assessment/authored";
import { ae } from "../../runtime/ae";
import { RequestFailure } from "../../runtime/requests/fetch-reply";
import { showStored } from "./actions";
import { clearFeedback, errorInTest } from "./feedback";
import { handleBack, resize } from "./host/way-back";
import { openQuiz, showStoredQuiz } from "./loading";
import { closePreview } from "./preview/actions";
import { permaOf, type SetChange, withoutSet, withSet, withStored } from "./quiz";
import { save } from "./saving/actions";
import { showNotice, showSets } from "./sets/actions";
import { findSets } from "./sets/find";
import type { SetRecord } from "./sets/state";
import { getUniqueTitle } from "./settings/state";
import { change, state, update } from "./store";

// What the player, host pages and pages that extend the builder call by name.

interface SaveCall {
  /** Shows no dialog after the save. */
  createOnly?: boolean;
  /** Nothing can be changed meanwhile, also then. */
  showPreview?: boolean;
  showOverlay?: boolean;
  newQuestionCallBack?(): void;
  success?(): void;
  error?(): void;
}

async function createTest(call: SaveCall = {}): Promise<void> {
  const isNew = !state().quiz.testId;
  const end = await save({ isHeld: !call.createOnly || call.showPreview || call.showOverlay });
  if (end instanceof RequestFailure) call.error?.();
  if (end !== "saved") return;
  call.success?.();
  if (call.newQuestionCallBack) call.newQuestionCallBack();
  else if (!call.createOnly) showStored(isNew);
}

const setPlace = (fields: Partial<ReturnType<typeof state>["place"]>) =>
  update({ place: { ...state().place, ...fields } });

const view = {
  init: openQuiz,
  render: {
    test: (test: AuthoredTest) => showStoredQuiz(withStored(state().quiz, test)),
    exercise: (set: SetRecord) =>
      showSets(
        state().sets.filter(({ encodedID }) => encodedID !== set.encodedID),
        [set],
      ),
    featureTooltip: showNotice,
    testOptions: clearFeedback,
  },
  getTitle: () => state().settings.title,
  getItemList: () => state().sets.map(({ encodedID, count }) => ({ encodedID, count })),
  errorInTest,
  errorInLoading: () => update({ opening: { failure: new RequestFailure("Test not available", "refused") } }),
  showMessage: (message: string) => update({ dialog: { id: "messageModal", message } }),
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

const controller = {
  getTestDetail({ testId = "", testPerma = "" }): void {
    setPlace({ action: "edit", testId, testPerma });
    void openQuiz();
  },
  getTestData: () => state().quiz,
  getTestHandle: () => permaOf(state().quiz),
  updateItemsInput(set: SetChange, isRemoved = false): void {
    const { itemsInput } = state().quiz;
    setItems(isRemoved ? withoutSet(itemsInput, set.encodedID) : withSet(itemsInput, set));
  },
  resetItemsInput: () => setItems(state().quiz.lastSavedItemsInput),
  createTest,
  getExerciseDetail: ({ eid, newQuestionFlag = false }: { eid: string; newQuestionFlag?: boolean }) =>
    findSets(eid, newQuestionFlag),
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
