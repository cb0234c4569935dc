import { openLayer } from "../platform/windows/layers";
import { events } from "./events";
import { resizeWindow } from "./page/frame-height";
import { readLayout } from "./page/layout";
import { firstPanels, type PanelType } from "./panels/state";
import { player, update } from "./store";

/** A guided practice has a second column, so that a panel beside the question needs a wider window. */
const NARROW_FOR_GUIDED = "(max-width: 767px)";

/** The scroll position to return to when the panel closes. */
let scrolledTo = 0;

/** Whether a phone lies on its side: the panel then opens beside the question, which moves. */
const isSideways = (): boolean => matchMedia("(orientation: landscape)").matches;

/** Opens the side panel, or shows something else in it. What it shows stands in the state already. */
export function openViewModal(type: PanelType, { inDialog = false } = {}): void {
  const { run, panels } = player();
  // A frame is as high as its page, so that a panel at its lower edge might be out of sight.
  const isFramed = window !== window.parent;
  const isNarrow = run.isGuidedPractice && matchMedia(NARROW_FOR_GUIDED).matches;
  const isPhone = !isFramed && (readLayout().mobileView || isNarrow);
  if (!panels.isOpen) {
    scrolledTo = window.scrollY;
    openLayer({ isOpen: () => player().panels.isOpen, goBack: closeViewModal });
  }
  const isDialog = inDialog && !isPhone && !isFramed;
  update({ panels: { isOpen: true, type, isPhone, isDialog, pointer: pointerTo(type) } });
  holdQuestion();
  const panel = openPanel();
  panel?.focus({ preventScroll: true });
  resizeWindow();
  // No further than needed, so that the question stays in sight.
  panel?.scrollIntoView({ block: "nearest" });
  if (isPhone && isSideways())
    document.getElementById("dataStemContainer")?.scrollIntoView({ block: "nearest" });
}

/** Keeps the question's text in sight while help is read, but not a long one: it would cover the answers. */
export function holdQuestion(): void {
  if (!player().panels.isOpen) return;
  const height = document.querySelector<HTMLElement>("[data-stem]")?.offsetHeight ?? 0;
  update({ panels: { holdsQuestion: height <= window.innerHeight / 3 } });
}

const openPanel = () => document.querySelector<HTMLElement>(".side-panel.open");
const controlOf = (type: PanelType) =>
  document.querySelector<HTMLElement>(`.help-control[data-type="${type}"]`);

function pointerTo(type: PanelType): number {
  const control = controlOf(type);
  const column = document.getElementById("container");
  if (!control || !column) return 0;
  const { left, width } = control.getBoundingClientRect();
  return left + width / 2 - column.getBoundingClientRect().left;
}

/** Closes the side panel, and the scratchpad with it. */
export function closeViewModal(): void {
  const { panels } = player();
  const hadFocus = openPanel()?.contains(document.activeElement);
  update({ panels: firstPanels });
  events.trigger("closeScratchpad");
  if (!panels.isOpen) return;
  if (hadFocus) {
    // Where only the page around our frame scrolls, the end of a long hint is far below the question.
    if (window !== window.parent)
      document.getElementById("questionContainer")?.scrollIntoView({ block: "nearest" });
    if (!panels.isPhone || isSideways()) window.scrollTo({ top: scrolledTo });
    controlOf(panels.type)?.focus({ preventScroll: true });
  }
  resizeWindow({ noPadding: true });
}
