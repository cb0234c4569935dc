import type { PlayerView } from "../../runtime/ae";
import { player, update } from "../store";

/** What the page publishes of this region. */
export const controlsOperations = {
  /** Does nothing: the page hears its learner from the start. */
  bindPracticeEvent() {},
  setBrowserRefresh(isBrowserRefresh) {
    update({ controls: { isBrowserRefresh } });
  },
  isMobileView: () => player().controls.mobileView,
  isTabletView: () => player().controls.mobileView && player().controls.isWide,
} satisfies Partial<PlayerView>;
