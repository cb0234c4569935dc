import type { PauseRecord } from "../../attempt/adaptive/state";
import { isAdaptive } from "../../attempt/course";
import { goalSet } from "../../attempt/record/attempt";
import { loadLate } from "../../platform/late-code";
import { ae, type PlayerRender, type PlayerView } from "../../runtime/ae";
import { events } from "../events";
import { closeOverlays } from "../overlays";
import { logScreenView } from "../page/screen-views";
import { player, update } from "../store";
import { viewResultHandler } from "../ways-out";
import { diagnosticTest, spacedPracticeForPreq } from "./late";

/** The practice stops short of its goal: its questions are used up, or the service wants the learner to pause. */
const pausePractice: PlayerView["pausePractice"] = (questionExhausted, progress, modalities, submitted) => {
  const { run } = player();
  closeOverlays();
  update({ progress: { message: "" }, dialogs: { open: null } });
  if (!isAdaptive()) return;
  if (questionExhausted && progress?.status === 1) viewResultHandler();
  else {
    if (run.isSC) goalSet(assessment_configs.korvella.goal_per_concept);
    const { contextEID, activityID, pointsAndAwards } = player().attempt;
    const record: PauseRecord = {
      testTitle: run.testTitle,
      questionExhausted,
      resourceSettings: { encodedID: contextEID, instanceID: activityID, openModalityInModal: true },
      pointsAndAwards,
      pauseModality: true,
      hasReading: Boolean(modalities),
    };
    globalThis.adaptiveApp?.pausePractice(record, submitted);
    events.trigger("pausePractice", record);
  }
  logScreenView("PracticePause", { question: false });
};

/** Loaded late, with everything else around the question. */
const reviews = () => loadLate(() => import("./taken"));

/** What the page publishes of this region. */
export const gateOperations = {
  pausePractice,
  handlePausePractice: () => ae.views.tv?.render.diagnosticTest(),
  openTakeSpacedPracticeModal: (testId, spFor) => reviews().then((it) => it.openReview(testId, spFor)),
  closeSpacedPracticeModal: () => reviews().then((it) => it.closeReview()),
} satisfies Partial<PlayerView>;

export const gateDrawing = {
  diagnosticTest,
  spacedPracticeForPreq,
  spacedPracticeCompletion: (submitted) => reviews().then((it) => it.showTaken(submitted)),
} satisfies Partial<PlayerRender>;
