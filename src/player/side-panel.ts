import { openLayer } from "../platform/layers";
import { events } from "./events";
import { resizeWindow } from "./page/frame-height";
import { readLayout } from "./page/layout";
import { firstPanels, type PanelType } from "./panels/state";
import { player, update } from "./store";

/** Guided practice has a second column of its own: there, the panel beside the question needs a wider window. */
const NARROW_FOR_GUIDED = "(max-width: 767px)";

/** Where the page was before a panel took a part of it. */
let scrolledTo = 0;

/** A phone's panel then stands beside the question, which moves to make room. */
const isSideways = (): boolean => matchMedia("(orientation: landscape)").matches;

/** Opens the side panel, or shows something else in it. What it shows stands in the state already. */
export function openViewModal(type: PanelType, { inDialog = false } = {}): void {
  const { run, panels } = player();
  // A frame is as high as its page: it has no lower edge that a panel could hold on to.
  const isFramed = window !== window.parent;
  const isNarrow = run.isGuidedPractice && matchMedia(NARROW_FOR_GUIDED).matches;
  const isPhone = !isFramed && (readLayout().mobileView || isNarrow);
  if (!panels.isOpen) {
    scrolledTo = window.scrollY;
    openLayer({ isOpen: () => player().panels.isOpen, goBack: closeViewModal });
  }
  const isDialog = inDialog && !isPhone && !isFramed;
  update({ panels: { isOpen: true, type, isPhone, isDialog, pointer: pointerTo(type) } });
  const panel = openPanel();
  panel?.focus({ preventScroll: true });
  resizeWindow();
  // No further than needed, so that the question stays in sight.
  panel?.scrollIntoView({ block: "nearest" });
  if (isPhone && isSideways())
    document.getElementById("dataStemContainer")?.scrollIntoView({ block: "nearest" });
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
    if (!panels.isPhone || isSideways()) window.scrollTo({ top: scrolledTo });
    controlOf(panels.type)?.focus({ preventScroll: true });
  }
  resizeWindow({ noPadding: true });
}
