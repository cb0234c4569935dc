/*
 * Joins the state and views of drag-and-drop into one kind and connects them to gestures. A drop
 * becomes a call of `put` on the current state, handed to `change`; the elements themselves aren't
 * moved here. Both ends of a drag must share the scope of their host.
 */
import { draggable } from "../../platform/gestures/drag";
import { droppable } from "../../platform/gestures/drop";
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

/**
 * The first host gets "dragAndDrop1" and keeps it for later questions; the counter rises only for
 * a new host.
 */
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
  // An area of null takes the item back to the text.
  const drop = (item: HTMLElement, area: number | null) =>
    change((state) => put(state, Number(item.dataset.seq), area));
  droppable(stem, { scope, drop: (item) => drop(item, null) });
  for (const area of response.querySelectorAll<HTMLElement>("[data-area]"))
    droppable(area, { scope, drop: (item) => drop(item, Number(area.dataset.area)) });

  for (const item of container.querySelectorAll<HTMLElement>(".drag-item[aria-disabled='false']"))
    draggable(item, { helper: "clone", scope, zIndex: 999, containment: container, stop: goOn });

  /** By keys, the learner goes on to the next item of the text; after the last one the focus follows the item. */
  function goOn(item: HTMLElement, carried: HTMLElement): void {
    // Still free in its old place means that nothing was moved, so the focus stays.
    const isWhereItWas = item.isConnected && item.getAttribute("aria-disabled") === "false";
    if (carried !== item || isWhereItWas) return;
    const seq = Number(item.dataset.seq);
    const free = [...container.querySelectorAll<HTMLElement>(".drag-item[aria-disabled='false']")];
    const inText = item.isConnected ? free.filter((other) => stem.contains(other)) : [];
    // With 1 and 2 free after 3 was placed, none is higher, so 1 is next.
    const next = inText.find((other) => Number(other.dataset.seq) > seq) ?? inText[0];
    (next ?? free.find((other) => Number(other.dataset.seq) === seq))?.focus();
  }
}
