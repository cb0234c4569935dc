import "../host/page.css";
import { takeHints } from "../host/carried-hints";
import { hearKeys } from "../host/keys";
import { lifetimeOf } from "../host/lifetime";
import { fillHostPage, markPage } from "../host/pages";
import { isHandheld, isPhone } from "../host/phone";
import { player } from "../host/player";
import { getTopmostZembraWindow, isEmbeddedInExternalEnvironment } from "../host/windows";
import { stopFocusListener } from "./attention";
import { drawer } from "./drawing";
import { type Exercise, log } from "./exercise";
import { leaveSheet, takeUp } from "./question";
import { firstWidget, openSheet } from "./state";
import type { Actions } from "./view";

/**
 * Kinds of test in which the learner works without help. Their page waits for the answer, so there is no TRY ANOTHER
 * either.
 */
const UNASSISTED = ["practice", "quiz", "spaced practice", "spacedPractice"];

/** Prepares the widget's element. What is bound to the page for it goes when the element goes. */
export function createContainers(exercise: Exercise, actions: Actions): void {
  const element = document.getElementById("arithmetic-interactive");
  if (!element) return;
  const gone = lifetimeOf(element);
  gone.addEventListener("abort", () => stopFocusListener(exercise));
  gone.addEventListener("abort", () => leaveSheet(exercise));
  const root = document.createElement("div");
  element.replaceChildren(root);

  const { state, start, surroundings, testType, tryAnother } = exercise;
  const embedded = surroundings.embeddedInReadModality;
  const phone = isPhone();
  const assisted = !UNASSISTED.includes(testType);
  gone.addEventListener("abort", markPage({ phone, assisted, embedded }));
  const isOnItsSide = phone && watchPhone(exercise, gone);
  const takesKeys = () => openSheet(state()) !== null;
  hearKeys({ element, takesKeys, keyFunction: actions.keyFunction, signal: gone });
  start(drawer(root, actions), {
    ...firstWidget,
    hints: takeHints(tryAnother, phone),
    phone,
    assisted,
    hasHeader: phone ? embedded : assisted,
    isLandscape: isOnItsSide,
    loadedInLandScape: isOnItsSide,
  });
}

/** Says whether the phone lies on its side, where the problem would have no room. */
function watchPhone(exercise: Exercise, gone: AbortSignal): boolean {
  gone.addEventListener("abort", fillHostPage(exercise.surroundings));
  document.addEventListener("scroll", () => followScroll(exercise), { passive: true, signal: gone });
  // On another host's page, the orientation is that of the frame, not of the phone.
  if (isEmbeddedInExternalEnvironment()) return false;
  if (!isHandheld()) {
    window.addEventListener("resize", () => exercise.update({}), { signal: gone });
    return false;
  }
  const landscape = getTopmostZembraWindow().matchMedia("(orientation: landscape)");
  landscape.addEventListener("change", () => turn(exercise, landscape.matches), { signal: gone });
  return landscape.matches;
}

function turn(exercise: Exercise, isLandscape: boolean): void {
  const { state, update } = exercise;
  const interactionType = `switched to ${isLandscape ? "landscape" : "portrait"} orientation`;
  log(exercise, "INTERACT", { elementID: "pause", interactionType });
  update({ isLandscape });
  if (isLandscape || !state().loadedInLandScape) return;
  update({ loadedInLandScape: false });
  // With a player around it, the page can't reload: a running practice would lose what it has not sent yet.
  if (player()) takeUp(exercise);
  else location.reload();
}

function followScroll({ state, update }: Exercise): void {
  const message = document.getElementById("messageContainer")?.getBoundingClientRect().bottom ?? 0;
  const margin = document.getElementById("0,0")?.getBoundingClientRect().bottom ?? message;
  const isScrolled = margin < message;
  if (isScrolled !== state().isScrolled) update({ isScrolled });
}
