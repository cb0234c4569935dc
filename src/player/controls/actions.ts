import type { PlayerView } from "../../runtime/ae";
import { player, update } from "../store";

/** What other parts of the app call here. */
export const controlsOperations = {
  bindPracticeEvent() {},
  setBrowserRefresh(isBrowserRefresh) {
    update({ controls: { isBrowserRefresh } });
  },
  isMobileView: () => player().controls.mobileView,
  isTabletView: () => player().controls.mobileView && window.innerWidth > 767,
} satisfies Partial<PlayerView>;
