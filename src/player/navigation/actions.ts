import type { PlayerRender } from "../../runtime/ae";
import { update } from "../store";

/** Offers a way to each question of the attempt. */
export const navigation: NonNullable<PlayerRender["navigation"]> = (pages) => {
  update({ navigation: { pages } });
};
