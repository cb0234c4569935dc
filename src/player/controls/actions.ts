import type { PlayerView } from "../../runtime/ae";
import { player, update } from "../store";

/** What other parts of the app call here. */
export const controlsOperations = {
  /** The page hears its learner from the start. */
  bindPracticeEvent() {},
  setBrowserRefresh(isBrowserRefresh) {
    update({ controls: { isBrowserRefresh } });
  },
  isMobileView: () => player().controls.mobileView,
  isTabletView: () => player().controls.mobileView && player().controls.isWide,
} satisfies Partial<PlayerView>;
