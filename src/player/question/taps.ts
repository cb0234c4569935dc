import { answerFault } from "../../questions/answer-fault";
import { hasNumberField } from "../../questions/fields";
import { tappedRow } from "../../questions/tapped-row";
import { cancelHintOffer } from "../hint-offer";
import { isBeginning, startPractice } from "../launch";
import { closeOverlays } from "../overlays";
import { passesHost } from "../page/widget-gate";
import { player, update } from "../store";
import { submitResponse } from "./answering";
import { choose, currentAnswer, questionArea } from "./area";
import { isOpen } from "./state";

const takesAnswer = (): boolean => {
  const { question } = player();
  return question.mode === "question" && isOpen(question) && !isBeginning();
};

/** A tap on the answers. */
export function optionSubmit(event: Event): void {
  const row = tappedRow(event);
  if (!row || !takesAnswer() || !passesHost()) return;
  event.stopPropagation();
  cancelHintOffer();
  closeOverlays();
  clearAlert();
  if (choose(row)) handIn();
}

/** Runs for Check It, and for the Enter key. */
export function submitResponseData(): void {
  if (takesAnswer() && !player().controls.isAnswerHeld) handIn();
}

/** Sends the answer when it is whole; says what is missing otherwise. */
function handIn(): void {
  const { questionResponse } = player().question;
  const alert = answerFault(JSON.parse(currentAnswer()), {
    type: questionResponse?.questionTypeName ?? "",
    wantsNumber: hasNumberField(questionArea),
  });
  if (alert) {
    update({ question: { alert } });
    return;
  }
  if (!player().run.isPracticeWidget) {
    submitResponse();
    return;
  }
  // The widget's first answer: its attempt starts now, and then takes it.
  update({ question: { isFetching: true } });
  startPractice();
}

/** Takes the message away once the answer changes, since it may be complete now. */
export function clearAlert(): void {
  if (player().question.alert) update({ question: { alert: "" } });
}

export function showAnswer(): void {
  player().question.reveal?.();
  update({ question: { reveal: null } });
}
