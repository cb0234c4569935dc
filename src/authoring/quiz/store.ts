import { store } from "../../platform/store";
import { type BuilderState, firstState } from "./state";

export const { state, update, start } = store<BuilderState>(firstState);

/** What the author changes is lost when they leave without storing it. */
export const change = (fields: Partial<BuilderState>): void =>
  update({ ...fields, isUnsaved: true, isLeaving: false });
