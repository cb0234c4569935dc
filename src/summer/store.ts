import { store } from "../platform/store";
import { firstState } from "./state";

export const { state, update, start } = store(firstState);
