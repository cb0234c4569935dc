import { getPAndAByEids } from "../../content/concepts";
import { log } from "../../runtime/log";
import { wantedScores } from "./state";
import { state, update } from "./store";

/** Asks for the best scores of what is on show. */
export async function showScores(): Promise<void> {
  const names = wantedScores(state());
  if (names.length === 0) return;
  try {
    const { pointsAndAwards } = await getPAndAByEids(names);
    update({ scores: { ...state().scores, ...pointsAndAwards } });
  } catch (error) {
    // The concepts can be practised without them.
    log(error);
  }
}
