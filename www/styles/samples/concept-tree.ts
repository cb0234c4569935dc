/*
 * Shows the titles of the chosen concepts and a button that opens the concept tree in a dialog.
 * The tree reads its state through a getter and hands back partial changes, which are merged here
 * and drawn.
 */
import {
  type ChosenConcept,
  conceptTree,
  firstTree,
  type TreeState,
} from "../../../src/authoring/pickers/tree";
import { arrangeDialogs, dialog } from "../../../src/components/dialog";
import { html } from "../../../src/platform/markup";

export const title = "The concepts of a quiz";

const id = "conceptSelectorModal";
let redraw = () => {};
let state: TreeState = firstTree;
let isOpen = false;
let chosen: ChosenConcept[] = [];

/**
 * Without an argument the dialog stays open or closed as it was. The drawing comes first, so that
 * `arrangeDialogs` finds the new state in the document.
 */
function show(open = isOpen): void {
  isOpen = open;
  redraw();
  arrangeDialogs(document);
}

const tree = conceptTree({
  state: () => state,
  change(part) {
    state = { ...state, ...part };
    show();
  },
  select(concepts) {
    chosen = concepts;
    show();
  },
  close: () => show(false),
  createQuestions() {},
});

function open(): void {
  // Earlier choices go back in under the names the tree takes: `encodedID` as `id`, `count` as
  // `noOfQuestions`, with 1 where it is missing.
  tree.open(
    chosen.map(({ encodedID, count, ...set }) => ({ ...set, id: encodedID, noOfQuestions: count ?? 1 })),
  );
  show(true);
}

export function sample(draw: () => void) {
  // The tree is made before any drawing function exists, so its callbacks go through this
  // variable.
  redraw = draw;
  return html`<div class="card">
    <p>${chosen.map(({ title }) => title).join(", ") || "None yet."}</p>
    <button type="button" class="button small" @click=${open}>Choose concepts</button>
    ${dialog(id, isOpen ? id : null, tree.view())}
  </div>`;
}
