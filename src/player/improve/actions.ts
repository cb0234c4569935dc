import { logImproveQuestionEvent } from "../../attempt/analytics";
import { fitWidget } from "../../attempt/widget/in-frame";
import { events } from "../events";
import { resumeHintOffer } from "../hint-offer";
import { logScreenView } from "../page/screen-views";
import { player, update } from "../store";
import { firstImprove } from "./state";

/** Opens the panel in which the learner tells what is wrong with the question on screen. */
export function openImprove(): void {
  const { question, controls } = player();
  const { questionTypeName = "", questionID = "" } = question.questionResponse ?? {};
  update({ improve: { ...firstImprove, isOpen: true, qtype: questionTypeName, qid: questionID } });
  fitWidget();
  if (controls.mobileView) events.trigger("improveQuestion.open");
  logImproveQuestionEvent({ invoke: "clicked" });
  logScreenView("ReportError");
}

export function closeImprove(): void {
  const { improve, controls } = player();
  if (!improve.isOpen) return;
  update({ improve: { isOpen: false } });
  fitWidget();
  resumeHintOffer();
  if (controls.mobileView) events.trigger("improveQuestion.close");
}
