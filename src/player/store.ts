import { store } from "../platform/store";
import { firstState, type PlayerState } from "./state";

/** Of each region that changes, the fields that change. The attempt's record is not the player's to change. */
export type Change = { [Region in Exclude<keyof PlayerState, "attempt">]?: Partial<PlayerState[Region]> };

/** The player's state, drawn anew after each change. */
export const {
  state: player,
  update,
  start: startStore,
} = store<PlayerState, Change>(firstState(), (state, change) => {
  const next: Record<string, Record<string, unknown>> = { ...(state as object) };
  let isSame = Object.keys(change).length > 0;
  for (const [region, fields] of Object.entries(change)) {
    // Unchanged fields are skipped, since regions often set what is so already.
    if (Object.entries(fields).every(([name, value]) => Object.is(next[region]![name], value))) continue;
    next[region] = { ...next[region], ...fields };
    isSame = false;
  }
  return isSame ? state : (next as unknown as PlayerState);
});
