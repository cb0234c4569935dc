/*
 * Draws the list of answers and the boxes, and turns drags, typing and clicks into changes of the
 * state. The items come from the stem and the state together, and a drop only changes the box that
 * an item belongs to. A grip carries its item's number in `data-seq`, which the drop area reads
 * back before it stores the move. The handlers for drops and for removing a box read the state
 * anew, while the others build on the answers they were drawn with.
 */
import { confirmChoice } from "../../../../components/confirm-choice";
import { draggable } from "../../../../platform/gestures/drag";
import { droppable } from "../../../../platform/gestures/drop";
import { filledBy, html, live, nothing } from "../../../../platform/markup";
import { repeat } from "../../../../platform/repeat";
import { answerPlaces, hasContent, unwrapAnswer, writtenText } from "../../../rich-text";
import type { BuilderState, Variable } from "../../state";
import { change, state } from "../../store";
import { complaintOf } from "../complaint";
import { STEM } from "../cutting/judge";
import { remarksView } from "../remarks";
import { removeButton } from "../remove-button";
import {
  type Item,
  itemsIn,
  MOST_CATEGORIES,
  nameOf,
  objectionToName,
  withCategory,
  withItemIn,
  withName,
  withNewCategory,
  withoutCategory,
} from "./changes";
import { AREA, nameId } from "./checks";
import type { Category, DragAndDropState } from "./state";
import "./drag-and-drop.css";

/**
 * Given to the grips and to the areas that take them, so both sides have to use the same one.
 */
const SCOPE = "drag-and-drop";

/** The answers, and the boxes into which learners will sort them. */
export function dragAndDropView(answers: DragAndDropState, builder: BuilderState) {
  const { categories } = answers;
  const { stem, variables } = builder.question;
  // Serves the list and the boxes alike: the list shows all of them, and each box picks its own by
  // id.
  const items = itemsIn(answers, answerPlaces(stem));
  const complaint = complaintOf(builder.complaints, AREA);
  const add = () => {
    // `withNewCategory` puts the new box last, which is how its id is found below.
    const next = withNewCategory(answers);
    change({ answers: next });
    // The cast leaves out null, so this relies on `change` having drawn the new box before it
    // returns.
    const name = document.getElementById(nameId(next.categories.at(-1)!.id)) as HTMLInputElement;
    name.focus();
    // Selects the suggested name, so that typing replaces it.
    name.select();
  };
  // With no boxes, a button stands in for the first one. It bears `nameOf(1)`, the name that box
  // will get, since ids start at 1 when there are none. At `MOST_CATEGORIES` the button to add
  // more goes away.
  return html`<div id=${AREA} class="drag-and-drop-answers">
    <p>Drag the answers into the corresponding category:</p>
    ${complaint ? html`<p class="error-msg">${complaint}</p>` : nothing}
    <ul class="drag-items" aria-label="Answers" ${takesItems(null)}>
      ${repeat(
        items,
        ({ number }) => number,
        (item) => listed(item, variables),
      )}
      ${items.length === 0 ? html`<li class="placeholder">Highlight question text to add an answer</li>` : nothing}
    </ul>
    <div class="categories">
      ${repeat(
        categories,
        ({ id }) => id,
        (category) => box(answers, category, items, builder),
      )}
      ${
        categories.length === 0
          ? html`<button type="button" id="placeholder" class="category" @click=${add}>${nameOf(1)}</button>`
          : nothing
      }
    </div>
    ${
      categories.length < MOST_CATEGORIES
        ? html`<button type="button" id="addCategory" class="link-button" @click=${add}>Add category</button>`
        : nothing
    }
  </div>`;
}

/** An item that was dragged into a box also stays in the list, where it can be deleted. */
const listed = (item: Item, variables: Variable[]) =>
  html`<li class="drag-item ${item.category === null ? "" : "dragged"}">
    ${item.category === null ? grip(item, variables) : html`<div class="words">${writtenText(item.html, variables)}</div>`}
    ${removeButton("Delete answer", "Delete answer", () => unwrapAnswer(STEM, item.number), gripId(item.number))}
  </li>`;

/** Each item has one grip: in the list, or in its box. */
const gripId = (number: number) => `drag_${number}`;

/**
 * `data-seq` is what a drop has to go by: item 7 carries "drag_7". Its form has to match the way
 * `drop` takes it apart.
 */
const grip = ({ number, html: words }: Item, variables: Variable[]) =>
  html`<div id=${gripId(number)} class="words" role="button" title="Drag answer" data-seq="drag_${number}" ${isDraggable}>
    <span class="icon icon-grip"></span>${writtenText(words, variables)}
  </div>`;

/**
 * Drags are contained in the element with the id `AREA`, so the list and all boxes have to stay
 * inside it.
 */
const isDraggable = filledBy(
  (item) => draggable(item, { helper: "clone", scope: SCOPE, containment: `#${AREA}` }),
  SCOPE,
);

/** Lets items be dropped into a box, or back into the list when `category` is null. */
const takesItems = (category: number | null) =>
  filledBy(
    (area) =>
      droppable(area, {
        scope: SCOPE,
        // The target comes from the enclosing `category`, the item from the grip that was dropped.
        drop({ dataset }) {
          const { answers } = state().question;
          // "drag_7" splits into "drag" and "7", which gives the number 7.
          const number = Number(dataset.seq!.split("_")[1]);
          if (answers.type !== "drag-and-drop") return;
          // An item known only from the stem so far enters `items` here, because `withItemIn`
          // appends a number it doesn't find.
          change({ answers: withItemIn(answers, number, category) });
          // The item has been drawn anew in its new place.
          document.getElementById(gripId(number))?.focus({ preventScroll: true });
        },
      }),
    category,
  );

/**
 * The ids of the elements are built from the box's id, not its name, so they stay the same while
 * the author renames it.
 */
function box(answers: DragAndDropState, category: Category, items: Item[], builder: BuilderState) {
  const { id, name, typed } = category;
  const field = nameId(id);
  // Null means that the name in use was accepted. If box 1 is "Birds" and " birds" is typed for
  // box 2, the field keeps showing " birds" with the objection, while the labels still say
  // "Category 2".
  const objection = typed === null ? null : objectionToName(answers, id, typed);
  // The focus is still moving on while blur is handled, so the return has to wait a moment. By
  // then the box may have been removed, and the lookup finds nothing.
  const leave = () => {
    // Returns to a field whose text can't be used as a name.
    if (objection) setTimeout(() => document.getElementById(field)?.focus(), 10);
  };
  return html`<section id="category_${id}" class="category" aria-label=${name}>
    <div class="name">
      <input
        id=${field}
        aria-label="Category name"
        aria-invalid="${objection !== null}"
        aria-describedby="${field}-message"
        autocomplete="off"
        .value=${live(typed ?? name)}
        @input=${({ target }: Event) => change({ answers: withName(answers, id, (target as HTMLInputElement).value) })}
        @blur=${leave}
      />
      ${removeButton(`Remove ${name}`, "Remove category", () => removeCategory(category))}
    </div>
    <p id="${field}-message" class="error-msg" role="status" ?hidden=${!objection}>${objection}</p>
    <div class="drop-area" role="group" aria-label="Answers in ${name}" ${takesItems(id)}>
      ${repeat(
        items.filter((item) => item.category === id),
        ({ number }) => number,
        (item) => grip(item, builder.question.variables),
      )}
    </div>
    ${remarksView(
      {
        area: "dragDrop",
        number: id,
        name,
        remarks: category,
        set: (fields) => change({ answers: withCategory(answers, id, fields) }),
      },
      builder,
    )}
  </section>`;
}

/** Asks first where feedback would be lost. The items go back to the list. */
async function removeCategory({ id, name, feedback, feedbackWrong }: Category): Promise<void> {
  const text = `"${name}" has feedback. Are you sure you want to delete this category?`;
  // Without feedback of either sort, the right side is never evaluated and no question appears.
  const isAgreed = (!hasContent(feedback) && !hasContent(feedbackWrong)) || (await confirmChoice({ text }));
  // Read only after the answer has come, as the state may have changed while the question was
  // open. Older answers would undo those changes.
  const { answers } = state().question;
  if (isAgreed && answers.type === "drag-and-drop") change({ answers: withoutCategory(answers, id) });
}
