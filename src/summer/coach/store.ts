import { store } from "../../platform/store";
import { firstCoach } from "./state";

export const { state, update, start } = store(firstCoach);

/** Says it in place of all else. */
export const tellCoach = (notice: string): void => update({ screen: "notice", notice });
