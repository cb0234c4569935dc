import { showModeTitle } from "../host/page";
import { change, state } from "../store";
import { type Settings, withUnit } from "./state";

export const set = (fields: Partial<Settings>): void =>
  change({ settings: { ...state().settings, ...fields } });

/** The host's heading shows the new title once its field is left. */
export function leaveTitle(): void {
  const { title } = state().settings;
  if (title) showModeTitle(title);
}

export const chooseUnit = (unit: Settings["timeLimitUnit"]): void =>
  change({ settings: withUnit(state().settings, unit) });
