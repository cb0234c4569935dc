import { store } from "../../platform/store";
import { firstCoach } from "./state";

export const { state, update, start } = store(firstCoach);

/** Shows only this text on the page. */
export const tellCoach = (notice: string): void => update({ screen: "notice", notice });
