import { nothing } from "../../../platform/markup";
import { placeIn } from "../../../platform/markup/place";
import { type TreeScreen, treeActions } from "./actions";
import type { ChosenConcept, KnownSet, TreeState } from "./state";
import { treeView } from "./view";

export { type ChosenConcept, firstTree, type KnownSet, type TreeState } from "./state";

/** Another script of the page that uses the picker: it gets what is chosen. */
export interface Borrower {
  /** Where the picker stands meanwhile; its own dialog when missing. */
  container?: HTMLElement;
  select(concepts: ChosenConcept[]): void;
  /** Closes the container. */
  close(): void;
}

export type ConceptTree = ReturnType<typeof conceptTree>;

/**
 * The picker with which a teacher takes concepts into a quiz: by subject and branch, or by a search. `open` it with the
 * sets that the quiz has, and draw its `view` in the dialog `conceptSelectorModal`.
 */
export function conceptTree(screen: TreeScreen) {
  let borrower: Borrower | null = null;
  let showThere: ReturnType<typeof placeIn> | undefined;
  const change = (part: Partial<TreeState>) => {
    screen.change(part);
    showThere?.(treeView(screen.state(), actions));
  };
  const actions = treeActions({
    ...screen,
    change,
    select: (concepts) => (borrower ?? screen).select(concepts),
    close: () => (borrower?.container ? borrower : screen).close(),
  });

  function lend(to: Borrower | null): void {
    showThere?.(nothing);
    borrower = to;
    showThere = to?.container && placeIn(to.container);
    change({});
  }

  return {
    open(sets: readonly KnownSet[]): void {
      // The quiz's own dialog is about to show the tree, which another script may have borrowed.
      if (borrower?.container) lend(null);
      actions.open(sets);
    },
    view: () => (borrower?.container ? nothing : treeView(screen.state(), actions)),
    state: screen.state,
    change,
    actions,
    lend,
  };
}
