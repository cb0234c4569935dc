/*
 * Gathers the operations of the player's regions into one object and puts it at `ae.views.tv`,
 * where code outside the player reaches them. Operations lie directly on the view, drawing
 * functions under `render`. The regions' objects are spread in, so a function added to one of them
 * is published without a change here. The player's start calls this before it starts the attempt,
 * so that the view is in place by then.
 */
import { ae, type PlayerView } from "../runtime/ae";
import { gateDrawing, gateOperations } from "./checkpoints/actions";
import { controlsOperations } from "./controls/actions";
import { dialogOperations, loginError } from "./dialogs/actions";
import { endingDrawing, endingOperations } from "./ending/actions";
import { eventOperations } from "./events";
import { errorDrawing } from "./failures";
import { helpOperations } from "./help/operations";
import { navigation } from "./navigation/actions";
import { openingOperations } from "./opening";
import { resizeWindow } from "./page/frame-height";
import { logScreenView } from "./page/screen-views";
import { progressOperations } from "./progress/actions";
import { questionDrawing, questionOperations } from "./question/actions";
import { doneMouseMove, getMouseMoves } from "./question/mouse-moves";
import { runDrawing, runOperations } from "./run/actions";
import { showQuestionPage } from "./screen/actions";
import { closeViewModal } from "./side-panel";
import { timer, timerOperations } from "./timer/actions";
import { backButton, leavingOperations } from "./ways-out";
import "./player-view";

/** The player's view, `ae.views.tv`: what the attempt, the question kinds and host pages call of the player. */
export function publishPlayer(): void {
  // Order matters where names coincide: a later spread or entry replaces an earlier one. The
  // regions' objects are only partial, so this annotation is where the compiler notices a required
  // member that none of them supplies.
  const view: PlayerView = {
    ...openingOperations,
    ...runOperations,
    ...questionOperations,
    ...progressOperations,
    ...timerOperations,
    ...endingOperations,
    ...gateOperations,
    ...leavingOperations,
    ...dialogOperations,
    ...controlsOperations,
    ...helpOperations,
    ...eventOperations,
    doneMouseMove,
    getMouseMoves,
    resizeWindow,
    closeViewModal,
    // Wrapped, so that callers need not know the name of the view or its settings.
    logResumePracticeEvent: () => logScreenView("PracticeResume", { question: false }),
    render: {
      ...runDrawing,
      ...questionDrawing,
      ...errorDrawing,
      ...endingDrawing,
      navigation,
      timer,
      loginError,
      container: showQuestionPage,
      backButton,
      ...gateDrawing,
    },
  };
  ae.views.tv = view;
}
