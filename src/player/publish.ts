import { ae, type PlayerView } from "../runtime/ae";
import { controlsOperations } from "./controls/actions";
import { dialogOperations, loginError } from "./dialogs/actions";
import { endingDrawing, endingOperations } from "./ending/actions";
import { errorDrawing } from "./errors/actions";
import { eventOperations } from "./events";
import { gateDrawing, gateOperations } from "./gates/actions";
import { helpOperations } from "./help/operations";
import { backButton, leavingOperations } from "./leaving/actions";
import { navigation } from "./navigation/actions";
import { resizeWindow } from "./page/frame-height";
import { logScreenView } from "./page/screen-views";
import { closeViewModal } from "./panels/actions";
import { enableVideoButton } from "./panels/videos";
import { progressOperations } from "./progress/actions";
import { questionDrawing, questionOperations } from "./question/actions";
import { doneMouseMove, getMouseMoves } from "./question/mouse-moves";
import { runDrawing, runOperations } from "./run/actions";
import { screenOperations, showQuestionPage } from "./screen/actions";
import { timer, timerOperations } from "./timer/actions";
import { voiceOperations } from "./voice/actions";
import "./player-view";

/** The player's view, `ae.views.tv`: what the attempt, the question kinds and host pages call of the player. */
export function publishPlayer(): void {
  const view: PlayerView = {
    ...runOperations,
    ...screenOperations,
    ...questionOperations,
    ...progressOperations,
    ...timerOperations,
    ...endingOperations,
    ...gateOperations,
    ...leavingOperations,
    ...dialogOperations,
    ...controlsOperations,
    ...voiceOperations,
    ...helpOperations,
    ...eventOperations,
    doneMouseMove,
    getMouseMoves,
    resizeWindow,
    closeViewModal,
    enableVideoButton,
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
