import { loadLate } from "../../platform/late-code";
import { openLayer } from "../../platform/windows/layers";
import { isShown } from "../../platform/windows/shown";
import { isInPracticeWidgetView } from "../../runtime/address/addresses";
import type { Scratchpad } from "../../scratchpad/scratchpad";
import { loadAsked } from "../asked-code";
import { type DrawnQuestion, events } from "../events";
import { resumeHintOffer } from "../hint-offer";
import { resizeWindow } from "../page/frame-height";
import { logScreenView } from "../page/screen-views";
import { firstPanels } from "../panels/state";
import { player, update } from "../store";
import { concernQuestion, notePick, reportUse, startTime } from "./events";
import { firstPad, needsPad } from "./state";

/** The pad of the question on screen; none before it is first opened. */
let pad: Scratchpad | null = null;

let Pad: typeof Scratchpad | undefined;

const load = () => import("../../scratchpad/scratchpad");

/** Its code comes while the learner reads the first question. */
async function loadPad(): Promise<void> {
  Pad ??= (await loadLate(load)).Scratchpad;
}

/**
 * Each question has a pad of its own. On a slow phone, the learner may ask for the first one before this code is there:
 * what is open or awaited by now is for this question, as the one before has closed its pad.
 */
export function givePad(question: DrawnQuestion): void {
  concernQuestion(question);
  if (player().pad.isOpen || player().pad.isAwaited) return;
  // Frees the canvas, whose pixels web views would keep long after it has left the page.
  if (pad) pad.getCanvasRef().width = 0;
  pad = null;
  update({ pad: firstPad });
  loadPad().catch(() => {}); // tried again when it is wanted
}

events.on("pausePractice", closePad);
events.on("closeScratchpad", closePad);
window.addEventListener("pagehide", reportUse);

export async function toggleScratchpad(): Promise<void> {
  showWidgetsTop();
  if (player().pad.isOpen || player().pad.isAwaited) {
    events.trigger("scratchpad.close");
    closePad();
    return;
  }
  if (!Pad) {
    update({ pad: { isAwaited: true } });
    Pad = (await loadAsked(load))?.Scratchpad;
    if (!Pad) update({ pad: { isAwaited: false } });
    // The learner may have left the question while the pad was loading.
    if (!player().pad.isAwaited || !needsPad(player().question)) return;
  }
  openPad();
}

function openPad(): void {
  const place = player().pad.place ?? document.createElement("div");
  update({ pad: { isOpen: true, isAwaited: false, place }, panels: firstPanels, help: { hintPopup: "" } });
  pad ??= makePad(place);
  events.trigger("scratchpad.open");
  logScreenView("Scratchpad");
  pad.open();
  // Keeps the question's text in sight, which can be read through the paper.
  document.getElementById("dataStemContainer")?.scrollIntoView({ block: "nearest" });
  startTime();
  openLayer({ isOpen: () => player().pad.isOpen, goBack: closePad });
  place.querySelector("button")?.focus({ preventScroll: true });
}

function makePad(place: HTMLElement): Scratchpad {
  const made = new Pad!({ target: place, handleResize: true });
  made.onclose = afterClose;
  place.addEventListener("click", notePick);
  return made;
}

function closePad(): void {
  if (pad) pad.close();
  else afterClose();
}

function afterClose(): void {
  const { isOpen, isAwaited, place } = player().pad;
  const hadFocus = place?.contains(document.activeElement);
  if (isOpen || isAwaited) update({ pad: { isOpen: false, isAwaited: false } });
  events.trigger("scratchpad.close");
  reportUse();
  resizeWindow();
  if (!isOpen) return;
  resumeHintOffer();
  if (hadFocus) focusControl();
}

function focusControl(): void {
  const controls = document.querySelectorAll<HTMLElement>(".showScratchPad");
  [...controls].find(isShown)?.focus({ preventScroll: true });
}

/** The widget's frame is higher than the window, and the pad opens at its top. */
function showWidgetsTop(): void {
  if (!isInPracticeWidgetView()) return;
  try {
    const widget = window.parent.document.querySelector(".widget-container");
    if (widget && !widget.classList.contains("modal-box")) window.parent.scrollTo(0, 0);
  } catch {
    // The host is of another origin.
  }
}
