import { store } from "../../platform/store";
import { firstState, type MyQuizzes } from "./state";

export const { state, update, start } = store<MyQuizzes>(firstState);
