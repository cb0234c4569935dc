import type { StartedTest } from "../assessment/attempts/tests";
import { Events, type NamedEvents } from "../runtime/events";
import type { ShownAnswer } from "./record";

interface AttemptEvents {
  init: [];
  startTest: [{ response: StartedTest }];
  submitAnswer: [{ response: ShownAnswer }];
  /** The submission begins. */
  submitTest: [];
}

/** The event operations of `ae.controllers.tv`, and the same for the attempt's own code. */
export const eventOperations = Events();
export const events: NamedEvents<AttemptEvents> = eventOperations;
