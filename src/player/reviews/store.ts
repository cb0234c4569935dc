import { store } from "../../platform/store";
import { firstReviews } from "./state";

export const { state, update, start } = store(firstReviews);
