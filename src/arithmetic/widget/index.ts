import type { QuestionRecord } from "../host/analytics";
import { vorbundAdjustments } from "../host/pages";
import { hideTip } from "../working";
import { actionsOf } from "./actions";
import { checkForFocus } from "./attention";
import { exerciseHere } from "./exercise";
import { createContainers } from "./page";
import { processResponse, renderQuestion } from "./question";

/**
 * The exercise in long-hand arithmetic, for one question. Its host calls `createContainers` and then
 * `processResponse`. Whatever it binds to the page goes when its element leaves the page.
 */
export function arithmeticWidget() {
  const exercise = exerciseHere();
  const actions = actionsOf(exercise);
  if (exercise.surroundings.embeddedInReadModality) vorbundAdjustments();
  return {
    createContainers: () => createContainers(exercise, actions),
    processResponse: (record: QuestionRecord) => processResponse(exercise, record),
    renderQuestion: () => renderQuestion(exercise),
    checkForFocus: () => checkForFocus(exercise),
    hideTip() {
      const { sheet } = exercise.state();
      if (sheet) exercise.update({ sheet: hideTip(sheet) });
    },
    /** The answer could not be handed in, so NEXT may do it again. */
    release: () => exercise.update({ isHandedIn: false }),
    ...actions,
  };
}
