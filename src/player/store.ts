import { store } from "../platform/store";
import { firstState, type PlayerState } from "./state";

/** Of each region that changes, the fields that change. */
export type Change = { [Region in keyof PlayerState]?: Partial<PlayerState[Region]> };

/** The player's state, drawn anew after each change. */
export const {
  state: player,
  update,
  start: startStore,
} = store<PlayerState, Change>(firstState(), (state, change) => {
  const next: Record<string, object> = { ...state };
  for (const [region, fields] of Object.entries(change)) next[region] = { ...next[region], ...fields };
  return next as unknown as PlayerState;
});
