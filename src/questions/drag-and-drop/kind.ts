import { draggable } from "../../platform/drag";
import { droppable } from "../../platform/drop";
import type { Change, Kind, QuestionPlace } from "../renderer";
import { answer, begin, type DragAndDrop, grade, put, reveal } from "./state";
import { response, stem } from "./view";

export const dragAndDrop: Kind<DragAndDrop> = {
  type: "drag-and-drop",
  answeredBy: "button",
  begin,
  stem,
  response,
  answer,
  grade,
  reveal,
  drawn: bindDragAndDropEvents,
};

/** A drag scope for each host, so that no item falls into a question behind a dialog. */
const scopes = new WeakMap<HTMLElement, string>();
let hosts = 0;

function scopeOf(container: HTMLElement): string {
  const scope = scopes.get(container) ?? `dragAndDrop${++hosts}`;
  scopes.set(container, scope);
  return scope;
}

function bindDragAndDropEvents(
  { container, stem, response }: QuestionPlace,
  _: DragAndDrop,
  change: Change<DragAndDrop>,
): void {
  const scope = scopeOf(container);
  const drop = (item: HTMLElement, area: number | null) =>
    change((state) => put(state, Number(item.dataset.seq), area));
  droppable(stem, { scope, drop: (item) => drop(item, null) });
  for (const area of response.querySelectorAll<HTMLElement>("[data-area]"))
    droppable(area, { scope, drop: (item) => drop(item, Number(area.dataset.area)) });

  for (const item of container.querySelectorAll<HTMLElement>(".drag-item[aria-disabled='false']"))
    draggable(item, { helper: "clone", scope, zIndex: 999, containment: container, stop: keepFocus });

  /** An item that was moved by keys is drawn anew at its new place, and gets the focus back there. */
  function keepFocus(item: HTMLElement): void {
    const placed = `.drag-item[data-seq="${item.dataset.seq}"][aria-disabled="false"]`;
    if (!item.isConnected) container.querySelector<HTMLElement>(placed)?.focus();
  }
}
