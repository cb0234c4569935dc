import type { StartedTest } from "../assessment/attempts/tests";
import type { EvalResponse, QuestionInstance } from "../assessment/records";
import type { PauseRecord } from "../attempt/adaptive/state";
import type { ShownAnswer } from "../attempt/record";
import type { EIDs } from "../questions/quorvi/ids";
import { Events, type NamedEvents } from "../runtime/events";

/** What the player says of a question that it has drawn. */
export interface DrawnQuestion {
  response: QuestionInstance;
  questionInstanceID: string;
  EIDs: EIDs;
  testType: string;
}

interface PlayerEvents {
  init: [
    page: {
      mobileView: boolean;
      userSignedIn: boolean;
      isPreview: string;
      context: string;
      _showQuorvi: boolean;
    },
  ];
  initTest: [];
  startTest: [started: StartedTest, testId: string];
  renderQuestion: [question: DrawnQuestion];
  submitResponse: [{ response: { testType: string; data: object } }];
  renderFeedback: [{ response: ShownAnswer | EvalResponse }];
  renderCompletion: [];
  /** The service has the attempt. */
  submitted: [];
  pausePractice: [record: PauseRecord];
  "question.fetchStart": [];
  "question.fetchComplete": [];
  /** Tells the scratchpad to close. */
  closeScratchpad: [];
  "scratchpad.open": [];
  "scratchpad.close": [];
  "improveQuestion.open": [];
  "improveQuestion.close": [];
}

/** The player's one table of events: its own operations and those of `ae.views.tv` meet here. */
export const eventOperations = Events();
export const events: NamedEvents<PlayerEvents> = eventOperations;
