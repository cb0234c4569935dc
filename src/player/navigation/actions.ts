import { renderGuidedQuestion } from "../run/launch";
import { player, update } from "../store";

/** Goes to the neighbouring question of a guided practice; beyond its ends there is none. */
export function guidedPracticeNavigation(step: 1 | -1): void {
  const { questionId, questionItemsArray } = player().run;
  const place = questionItemsArray.indexOf(questionId);
  const next = place < 0 ? undefined : questionItemsArray[place + step];
  if (next === undefined) return;
  update({ run: { questionId: next }, navigation: { hasPrevious: false, hasNext: false } });
  renderGuidedQuestion();
}
