import type { ChallengeMember } from "../content/summer";
import { draw } from "../platform/markup";
import { followWidth } from "../platform/width";
import { followBrowserBack } from "../shell/links/browser-back";
import { setBackButtonHandler } from "../shell/slots";
import { goBackInDay, openDay } from "./dashboard/day/actions";
import { firstState } from "./state";
import { start, state, update } from "./store";
import { summerPage } from "./view";

/** Shows the summer challenge to a member. */
export function showSummer(member: ChallengeMember): void {
  const keepStep = followBrowserBack(() => state().day.daysAgo > 0, goBackInDay);
  start(
    (state) => {
      draw(summerPage(state), document.body);
      keepStep();
    },
    { ...firstState, member },
  );
  followWidth((isWide) => update({ isWide }));
  setBackButtonHandler(goBackInDay);
  void openDay();
}
