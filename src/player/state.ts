import { type TestData, testData } from "../attempt/record";
import { type CheckpointsState, firstCheckpoints } from "./checkpoints/state";
import { type ControlsState, firstControls } from "./controls/state";
import { type DialogsState, firstDialogs } from "./dialogs/state";
import { type EndingState, firstEnding } from "./ending/state";
import { type ErrorsState, firstErrors } from "./errors/state";
import { firstHelp, type HelpState } from "./help/state";
import { firstImprove, type ImproveState } from "./improve/state";
import { firstNavigation, type NavigationState } from "./navigation/state";
import { firstPad, type PadState } from "./pad/state";
import { firstPanels, type PanelsState } from "./panels/state";
import { firstProgress, type ProgressState } from "./progress/state";
import { firstQuestion, type QuestionState } from "./question/state";
import { firstRun, type RunState } from "./run/state";
import { firstScreen, type ScreenState } from "./screen/state";
import { firstTimer, type TimerState } from "./timer/state";
import { firstVoice, type VoiceState } from "./voice/state";

/**
 * Everything that the player knows, one record for each region that a person would point at. The page is
 * drawn from it and from nothing else.
 *
 * A region is a folder:
 * - `state.ts` has its record, the record's first form, and pure functions that decide or that make the next
 *   record out of the last. A table of cases tests them, without a page.
 * - `view.ts` has functions from the player's state to markup. `view.ts` beside this file puts them together.
 * - `actions.ts` has what a tap, a key or a reply sets off. An action reads `player()`, decides by the state's
 *   functions and ends in one `update(…)`, which draws the page before it returns. Where they are many, files
 *   named after what they do stand beside it, as in `question/`: `showing.ts`, `answering.ts`.
 *
 * To add one: write the folder, give its record a name here, call its view from `view.ts`, and put what other
 * parts of the app call into `publish.ts`. What the first question can do without is called from `around.ts`
 * instead, whose code loads behind it.
 *
 * Regions know each other by their `state.ts` alone. Where one region's action changes another region, it hands
 * both records to the same `update`, so that the page never shows half of a change.
 *
 * What many regions call stands beside this file, named after what happens:
 * - `opening.ts`, `launch.ts`: the page learns what it was opened for, and the run starts.
 * - `turning.ts`: on to another question, or to the end.
 * - `actions.ts`: a learner submits, goes back, or stops at the goal. `ways-out.ts`: the page is left.
 * - `hint-offer.ts`, `side-panel.ts`, `key-question.ts`, `failures.ts`: what comes up beside or in place of the
 *   question; `overlays.ts` clears it away.
 * - `listening.ts`: what is heard on the whole page.
 *
 * `page/` has what any region may ask of the page itself: its layout, its frame, its links.
 */
export interface PlayerState {
  /** What is practised, and how: read from the page's address and the test's record. */
  run: RunState;
  /** Which of the player's pages is on show, with its header and loader. */
  screen: ScreenState;
  /** The question, its answer and the verdict. */
  question: QuestionState;
  /** Goal, counter, streak and skill level. */
  progress: ProgressState;
  /** The clock of a quiz. */
  timer: TimerState;
  /** The way through the questions of a guided practice. */
  navigation: NavigationState;
  /** Hints and the solution. */
  help: HelpState;
  /** The side panel that shows help beside the question. */
  panels: PanelsState;
  /** Who speaks up unasked: one part of the page at a time. */
  voice: VoiceState;
  /** The drawing pad beside the question. */
  pad: PadState;
  /** Submitting, exiting and completing. */
  ending: EndingState;
  /** Reviews of what was practised long ago. */
  checkpoints: CheckpointsState;
  /**
   * The attempt's live record, which `attempt/record/` alone writes. It changes without being drawn: the attempt tells
   * the player what has happened, and that is drawn.
   */
  attempt: Readonly<TestData>;
  /** Signing in and up. */
  dialogs: DialogsState;
  /** The page's own failures. */
  errors: ErrorsState;
  /** What a learner says is wrong with a question. */
  improve: ImproveState;
  /** The page's layout, and what holds for all controls. */
  controls: ControlsState;
}

export const firstState = (): PlayerState => ({
  run: firstRun,
  screen: firstScreen,
  question: firstQuestion,
  progress: firstProgress,
  timer: firstTimer,
  navigation: firstNavigation,
  help: firstHelp,
  panels: firstPanels,
  voice: firstVoice,
  pad: firstPad,
  ending: firstEnding,
  checkpoints: firstCheckpoints,
  attempt: testData,
  dialogs: firstDialogs,
  errors: firstErrors,
  improve: firstImprove,
  controls: firstControls,
});
