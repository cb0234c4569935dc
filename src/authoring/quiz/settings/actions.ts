import { showModeTitle } from "../host/page";
import { change, state } from "../store";
import { validateFields } from "./rules";
import { type Settings, withUnit } from "./state";

/** What is mended loses its mark at once. What isn't is told with the next save. */
export function set(fields: Partial<Settings>): void {
  const { feedback, sets } = state();
  const settings = { ...state().settings, ...fields };
  const wrong = validateFields(settings, sets.length > 0);
  const complaints = feedback.complaints.filter(
    ({ id }) => id === "addExercise" || wrong.some((complaint) => complaint.id === id),
  );
  change({ settings, feedback: { ...feedback, complaints } });
}

/** The host's heading shows the new title once its field is left. */
export function leaveTitle(): void {
  const { title } = state().settings;
  if (title) showModeTitle(title);
}

export const chooseUnit = (unit: Settings["timeLimitUnit"]): void => set(withUnit(state().settings, unit));
