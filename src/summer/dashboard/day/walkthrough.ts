import { bringIntoSight } from "../../../platform/view/scroll";
import { catchFocus, isFocusLost } from "../../../platform/windows/catch-focus";
import { openLayer } from "../../../platform/windows/layers";
import { logScreenViewEventForApp } from "../../../shell/tracking/screen-views";
import { scrollToTop } from "../../host";
import { state, update } from "../../store";
import type { DayState } from "./state";

/** Milliseconds for one step, and for all of them. */
const STEP = 6000;
const ALL = 20_000;
const BEFORE_REPLAY = 500;

let step: ReturnType<typeof setTimeout> | undefined;
let all: ReturnType<typeof setTimeout> | undefined;

/** Explains the star, then the first card. It goes on by itself after a while. */
export function startWalkthrough(): void {
  all = setTimeout(endWalkthrough, ALL);
  pointAt("star");
  openLayer({ isOpen: () => state().day.pointsAt !== null, goBack: endWalkthrough });
}

function pointAt(pointsAt: DayState["pointsAt"]): void {
  clearTimeout(step);
  const hadFocus = !isFocusLost();
  update({ day: { ...state().day, pointsAt } });
  if (pointsAt === "star" || pointsAt === "card") step = setTimeout(goOn, STEP);
  bringIntoSight(document.querySelector(".walkthrough-msg"));
  if (hadFocus) takeFocusAlong();
}

/** To the button that leads on, or back to the day. */
function takeFocusAlong(): void {
  const day = document.getElementById("dayViewContainer");
  catchFocus(
    day?.querySelector<HTMLElement>(".walkthrough-next, .finish-walkthr") ?? day?.querySelector("h1"),
  );
}

export function goOn(): void {
  pointAt(state().day.pointsAt === "star" ? "card" : "end");
}

/** Ends the walkthrough, with its timers. */
export function endWalkthrough(): void {
  clearTimeout(all);
  clearTimeout(step);
  if (state().day.pointsAt) pointAt(null);
}

export function finish(): void {
  endWalkthrough();
  scrollToTop();
  logScreenViewEventForApp("Korvella/finishwalkthrough", { isSC: true });
}

export function replay(): void {
  endWalkthrough();
  scrollToTop();
  all = setTimeout(() => {
    startWalkthrough();
    takeFocusAlong();
  }, BEFORE_REPLAY);
  logScreenViewEventForApp("Korvella/replaytutorial", { isSC: true });
}
