import { loadLate } from "../../platform/late-code";
import { askIfSeen, markSeen } from "./seen";
import type { WalkthroughOptions } from "./state";

/** Shows a learner around before the first adaptive practice. */
export const adaptiveWalkthrough = {
  init(options: WalkthroughOptions): void {
    if (options.view === "testView") {
      show(options).catch(() => {});
      return;
    }
    askIfSeen(options.isUserSignedin ?? false, (isSeen) => {
      if (isSeen) options.success();
      // If the walkthrough's code can't be loaded, the practice begins without it.
      else show(options).then(markSeen, options.success);
    });
  },
};

async function show(options: WalkthroughOptions): Promise<void> {
  const { showWalkthrough } = await loadLate(() => import("./actions"));
  showWalkthrough(options);
}

type Walkthrough = typeof adaptiveWalkthrough;

declare global {
  var adaptiveWalkthrough: Walkthrough | undefined;
}
