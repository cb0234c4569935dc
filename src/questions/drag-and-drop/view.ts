/*
 * Draws a drag-and-drop question from its state and keeps nothing between drawings. Taps go
 * through `change`: one on a free item holds it or lets it go, and the next one, on an area or on
 * the text, hands the held item to `putHeld`. An item that lies in an area is drawn twice, as a
 * disabled place in the text and as itself in the area. After grading, the areas carry marks, and
 * score and feedback follow below them.
 */
import { authored, html, nothing } from "../../platform/markup";
import { authoredWith } from "../../platform/markup/authored-parts";
import { missedMark } from "../feedback";
import { feedbackBlock, markClass, markerView, scoreView } from "../feedback-view";
import type { Change } from "../renderer";
import { type CategoryText, type DragAndDrop, hold, type Item, itemIn, putHeld } from "./state";
import "./drag-and-drop.css";

/**
 * Items are matched by position: the first `.drag-item` of the HTML is `items[0]`, as `begin` read
 * them, so the order of `items` must not change.
 */
export function stem(state: DragAndDrop, change: Change<DragAndDrop>) {
  // A tap on the text takes a held item out of its area. One that was in the text already is only
  // let go.
  return html`<div class="drag-stem" @click=${() => change((state) => putHeld(state, null))}>
    ${authoredWith(state.stem, ".drag-item", ({ content }, index) => {
      const item = state.items[index]!;
      const isFree = item.area === null && !state.graded;
      const look = isFree
        ? ""
        : item.area === null || item.isRestored
          ? "disabled-drag"
          : "disabled-drag dragged-ui";
      return itemView(state, item, look, content, change);
    })}
  </div>
  <span class="unseen" role="status">${whereItLies(state)}</span>`;
}

/** Says what was put where, for whoever doesn't see it. */
function whereItLies({ items, areas, moved, graded }: DragAndDrop) {
  const item = items.find(({ seq }) => seq === moved);
  // Before the first move, `moved` is undefined and matches no item. The status element itself
  // stays in the page, so that a screen reader notices when its text changes.
  if (!item || graded) return nothing;
  const place = item.area === null ? "back in the text" : `now in ${areas[item.area]!.category}`;
  return html`${authored(item.content)} is ${place}`;
}

function itemView(
  { held, graded }: DragAndDrop,
  { seq }: Item,
  classes: string,
  content: unknown,
  change: Change<DragAndDrop>,
) {
  // The class string decides whether the item reacts: "draggedOnce " leaves it free,
  // "disabled-drag dragged-ui" doesn't.
  const isFree = !classes.includes("disabled-drag");
  const tap = (event: Event) => {
    // In the text, an item's empty place is no item: a tap goes on to the text itself.
    if (!isFree) return;
    // Otherwise the tap would also reach the text or the area around the item, whose `putHeld`
    // would end the hold that starts here.
    event.stopPropagation();
    change((state) => hold(state, seq));
  };
  // An item held from within an area counts as pressed there only, not at its empty place in the
  // text. Once graded, it is no button any more and loses these states.
  return html`<span
    class="drag-item ${classes}"
    data-seq=${seq}
    role=${graded ? nothing : "button"}
    tabindex=${isFree ? 0 : -1}
    aria-disabled=${graded ? nothing : !isFree}
    aria-pressed=${graded ? nothing : held === seq && isFree}
    @click=${tap}
    >${inOnePiece(content)}</span
  >`;
}

/** Otherwise, the item would set each word of another look beside the rest: without a space, and "10²" as "102". */
const inOnePiece = (content: unknown) => html`<span>${content}</span>`;

export function response(state: DragAndDrop, change: Change<DragAndDrop>) {
  const { categories, graded } = state;
  return html`
    <li class="dragAndDropList ${state.held === null ? "" : "awaits-item"}" id="dropAreaList">
      ${categories.map(
        (category) => html`<div class="categoryWrapper" role="group" aria-label=${category}>
          <div class="category" data-name=${category}>${category}</div>
          <div class="drop-areas">${areasOf(state, category, change)}</div>
        </div>`,
      )}
    </li>
    ${scoreView(graded?.score)} ${graded?.feedback.length ? feedbackBlock(graded.feedback.map(textView)) : nothing}
  `;
}

/**
 * Goes through all areas instead of filtering them first, since `index` must stay the place in
 * `state.areas`: with two areas in the first category, the second category starts at 2.
 */
function areasOf(state: DragAndDrop, category: string, change: Change<DragAndDrop>) {
  return state.areas.map(({ category: own, mark, correct }, index) => {
    if (own !== category) return nothing;
    const item = itemIn(state, index);
    // A revealed item takes the place of an empty area, but goes below an area that holds a wrong
    // one.
    if (!item && correct !== undefined) return correctView(correct);
    // A tap beside the item of a full area moves nothing, yet lets the held item go.
    return html`
      <div
        class="dropArea ${item ? "full" : ""} ${markClass(mark)}"
        data-area=${index}
        role=${!item && state.held !== null ? "button" : "group"}
        aria-label=${item ? `Place in ${category}` : `Empty place in ${category}`}
        @click=${() => change((state) => putHeld(state, index))}
      >
        ${
          item
            ? itemView(
                state,
                item,
                `draggedOnce ${state.graded ? "disabled-drag" : ""}`,
                authored(item.content),
                change,
              )
            : nothing
        }
        ${markerView(mark)}
      </div>
      ${correct === undefined ? nothing : correctView(correct)}
    `;
  });
}

/**
 * Has neither a number nor a tap handler, so a revealed item can't be held.
 */
function correctView(content: string) {
  return html`<div class="dropArea full ${markClass(missedMark)}">
    <span class="drag-item disabled-drag">${inOnePiece(authored(content))}</span> ${markerView(missedMark)}
  </div>`;
}

const textView = ({ category, texts }: CategoryText) => html`
  <li class="category-feedback-row">
    <p class="category-title">${category}</p>
    ${texts.map((text) => html`<div class="category-feedback">${authored(text)}</div>`)}
  </li>
`;
