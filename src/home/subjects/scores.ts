import { bestScoresOf } from "../../subjects/concept-rows/scores";
import { wantedScores } from "./state";
import { state, update } from "./store";

/** Shows the learner's best scores in what is on show. */
export async function showScores(): Promise<void> {
  const found = await bestScoresOf(wantedScores(state()));
  update({ scores: { ...state().scores, ...found } });
}
