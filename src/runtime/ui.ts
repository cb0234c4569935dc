import { type DragSettings, draggable } from "../platform/gestures/drag";
import { type DropSettings, droppable } from "../platform/gestures/drop";
import { loadPage } from "./address/hand-off";
import { compareObject } from "./compare";
import { getRestartModal } from "./dialogs/restart-modal";
import { type Elements, elementsOf } from "./elements-of";
import { bindForLoad, bindForResize, resize, scrollWindow } from "./frame/frame-size";
import { processMath } from "./math-markup";

type QueryValue = string | number | boolean | null | undefined;

/** Small shared operations of the assessment pages. */
export const ui = {
  init: () => bindForResize(),
  resize,
  bindForResize,
  bindForLoad,
  scrollWindow,
  loadPage,
  urlResolver() {},
  draggable: (elements: Elements, settings: DragSettings) => {
    for (const element of elementsOf(elements)) draggable(element, settings);
  },
  droppable: (elements: Elements, settings: DropSettings) => {
    for (const element of elementsOf(elements)) droppable(element, settings);
  },
  compareObject,
  /** Joined as given: nothing is encoded. */
  setQueryString: (fields: Record<string, QueryValue | QueryValue[]>) =>
    Object.entries(fields)
      .flatMap(([name, value]) => [value].flat().map((item) => `${name}=${item ?? ""}`))
      .join("&"),
  getRestartModal,
  processMath,
};
