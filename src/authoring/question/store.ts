import { store } from "../../platform/store";
import { type BuilderState, firstState, type Question } from "./state";

export const { state, update, start } = store<BuilderState>(firstState);

/** Whether the question is there, stored or new. */
export const isOpen = (): boolean => "payload" in Object(state().opening);

/** What the author changes. `save` then brings it to the service. */
export function change(fields: Partial<Question>): void {
  update({ question: { ...state().question, ...fields }, refusal: null });
}
