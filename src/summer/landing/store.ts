import { store } from "../../platform/store";
import { firstLanding } from "./state";

export const { state, update, start } = store(firstLanding);
