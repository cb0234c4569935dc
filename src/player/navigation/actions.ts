import { logAdsEvent } from "../../attempt/analytics";
import { nextQuestion, prevQuestion } from "../../attempt/questions/next";
import { renderQuestionInTest } from "../../attempt/questions/showing";
import type { PlayerRender } from "../../runtime/ae";
import { cancelHintOffer } from "../help/offer";
import { closeOverlays } from "../overlays";
import { renderGuidedQuestion } from "../run/launch";
import { player, update } from "../store";

/** Goes to the neighbouring question of a guided practice; beyond its ends there is none. */
export function guidedPracticeNavigation(step: 1 | -1): void {
  const { questionId, questionItemsArray } = player().run;
  const place = questionItemsArray.indexOf(questionId);
  const next = place < 0 ? undefined : questionItemsArray[place + step];
  if (next === undefined) return;
  const { hasPrevious, hasNext } = player().navigation;
  update({ run: { questionId: next }, navigation: { hasPrevious: false, hasNext: false } });
  renderGuidedQuestion({
    error: () => update({ run: { questionId }, navigation: { hasPrevious, hasNext } }),
  });
}

/** Offers a way to each question of the attempt. */
export const navigation: NonNullable<PlayerRender["navigation"]> = (pages) => {
  update({ navigation: { pages } });
};

/** Leaves the question on screen without an answer, for the next, the one before or that of a page. */
export function turnTo(page: "next" | "previous" | number): void {
  logAdsEvent({ status: "skipped" });
  if (typeof page === "number") {
    renderQuestionInTest({ sequence: page });
    return;
  }
  closeOverlays();
  cancelHintOffer();
  if (page === "next") nextQuestion();
  else prevQuestion();
}
