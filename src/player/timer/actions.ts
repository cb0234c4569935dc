import { isSubmitting, submitTest } from "../../attempt/submission/submission";
import type { PlayerRender, PlayerView } from "../../runtime/ae";
import { processOffline } from "../../runtime/requests/switches";
import { slots } from "../../shell/slots";
import { events } from "../events";
import { closeOverlays } from "../overlays";
import { player, update } from "../store";
import { standAtReport } from "../ways-out";
import { pauseClock, readClock, resumeClock, secondsLeft, startClock } from "./state";

let next: ReturnType<typeof setTimeout> | undefined;

/** Starts the clock of a quiz. */
export const timer: NonNullable<PlayerRender["timer"]> = (seconds) => {
  update({ timer: startClock(seconds, Date.now()) });
  // A page in the background gets its ticks late.
  document.addEventListener("visibilitychange", tick);
  // In the app, the attempt has all its questions on the device.
  slots.needsNoNetwork = () => processOffline() && player().timer.deadline !== null;
  events.on("renderQuestion", resumeTimer);
  tick();
};

export function pauseTimer(): void {
  update({ timer: pauseClock(player().timer, Date.now()) });
  clearTimeout(next);
}

/** Starts the clock again when a question shows, unless the attempt is being submitted. */
function resumeTimer(): void {
  if (isSubmitting()) return;
  update({ timer: resumeClock(player().timer, Date.now()) });
  tick();
}

function tick(): void {
  clearTimeout(next);
  if (player().timer.deadline === null) return;
  const read = readClock(player().timer, Date.now());
  update({ timer: read });
  if (read.left) next = setTimeout(tick, read.left % 1000 || 1000);
  else timeUp();
}

function timeUp(): void {
  pauseTimer();
  closeOverlays();
  // A preview has nothing to submit.
  if (player().run.isPreview) {
    update({ dialogs: { open: "timeUpModal" } });
    return;
  }
  update({ screen: { page: "submittingQuiz", hasHeader: false }, dialogs: { open: null } });
  submitTest({
    success() {
      standAtReport();
      update({
        ending: { isTestComplete: true },
        screen: { page: "container", hasHeader: true },
        dialogs: { open: "timeUpModal" },
      });
    },
  });
}

/** What the page publishes of this region. */
export const timerOperations = {
  /** In a quiz the seconds that are left, otherwise the time of day in seconds. */
  getTime() {
    const { run, timer } = player();
    if (run.testType !== "quiz" || timer.left === null) return Math.floor(Date.now() / 1000);
    return secondsLeft(readClock(timer, Date.now()));
  },
} satisfies Partial<PlayerView>;
