import { getPAndAByEids } from "../content/concepts";
import { log } from "../runtime/log";
import { wantedScores } from "./state";
import { state, update } from "./store";

/** Asks for the member's best scores in what is on show. Guests have none. */
export async function showScores(): Promise<void> {
  const names = wantedScores(state());
  if (!state().member || names.length === 0) return;
  try {
    const { pointsAndAwards } = await getPAndAByEids(names);
    update({ scores: { ...state().scores, ...pointsAndAwards } });
  } catch (error) {
    // The concepts can be practised without them.
    log(error);
  }
}
