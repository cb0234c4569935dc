import { store } from "../platform/store";
import { firstState, type Regions } from "./state";

export const { state, update, start } = store(firstState);

/** What one region knows, and how that changes. */
export const region = <Name extends keyof Regions>(name: Name) => ({
  own: (): Regions[Name] => state()[name],
  change: (fields: Partial<Regions[Name]>) => update({ [name]: { ...state()[name], ...fields } }),
});
