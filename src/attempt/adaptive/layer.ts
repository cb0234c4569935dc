import type { SubmittedTest } from "../../assessment/attempts/tests";
import { loadLate } from "../../platform/late-code";
import type { ModalityEmbedRequest } from "../../runtime/address/resources";
import { logAdaptivePauseEvent } from "../analytics";
import { isAdaptive } from "../course";
import { page } from "../page";
import { view } from "../view";
import { bindAssessmentEvents } from "./prefetch";
import type { PauseRecord } from "./state";

/** How long the notice of the last questions stays, and holds the next answer. */
const NOTICE = 2000;

/** The notice comes once in an attempt. */
let isNoticeDue = true;

/** The page for learners who have used up the questions. Its code is fetched long before it is needed. */
let pool: typeof import("./pool") | undefined;

/** Says, once in an attempt, that three questions are left. False when it has been said already. */
function showLowOnQuestionModal(): false | undefined {
  if (!isNoticeDue) return false;
  isNoticeDue = false;
  const tell = (isTelling: boolean) => {
    page.speakUp("lowOnQuestions", isTelling);
    page.holdAnswer(isTelling);
  };
  tell(true);
  setTimeout(() => tell(false), NOTICE);
}

async function showQuestionExhaustPage(record: PauseRecord, submitted?: SubmittedTest): Promise<void> {
  pool ??= await loadLate(() => import("./pool")).catch(() => undefined);
  if (pool) pool.showPoolPage(record, submitted);
  // Without the page's code, the report takes its place: it says as much, and leads on as well.
  else view().showCompletionPage(submitted);
}

/** What adaptive practice adds to a page with an attempt: `adaptiveApp`. */
export const adaptiveApp = {
  /** Binds the layer to the player's view, which must be there. */
  init({ success }: { path?: string; success?(): void } = {}): void {
    bindAssessmentEvents();
    success?.();
  },
  bindAssessmentEvents,

  /** Marks the policies of a practice that is to be adaptive; false when it isn't. */
  updatePolicies<Policies extends object>(policies?: Policies): (Policies & { adaptive: true }) | false {
    return isAdaptive() && Object.assign(policies ?? ({} as Policies), { adaptive: true as const });
  },
  /** Only for callers outside this source: the player draws its adaptive layout from its own state. */
  updateUI() {},

  showLowOnQuestionModal,
  /** Clears the way for a new attempt on the same page. */
  resetProgress(): void {
    isNoticeDue = true;
    page.beginAnew();
  },

  pausePractice(record: PauseRecord, submitted?: SubmittedTest): void {
    if (record.questionExhausted) {
      showQuestionExhaustPage(record, submitted);
      return;
    }
    document.body.classList.add("adaptive-bg");
    view().handlePausePractice();
    logAdaptivePauseEvent();
  },
  showQuestionExhaustPage,
  /** Makes way for the player's error page. */
  hidePages(): void {
    pool?.hidePoolPage();
  },
  showModalityEmbed(request: ModalityEmbedRequest): void {
    loadLate(() => import("../../runtime/address/resources")).then((resources) =>
      resources.showModalityEmbed(request),
    );
  },
};

type Layer = typeof adaptiveApp;

declare global {
  /** Adaptive practice's own pages and notices. Missing where adaptive practice is off. */
  var adaptiveApp: Layer | undefined;
}
