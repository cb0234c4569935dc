import { type TreeScreen, treeActions } from "./actions";
import { treeView } from "./view";

export { type ChosenConcept, firstTree, type KnownSet, type TreeState } from "./state";

/**
 * The picker with which a teacher takes concepts into a quiz: by subject and branch, or by a search. `open` it with the
 * sets that the quiz has, and draw its `view` in the dialog `conceptSelectorModal`.
 */
export function conceptTree(screen: TreeScreen) {
  const actions = treeActions(screen);
  return { open: actions.open, view: () => treeView(screen.state(), actions) };
}
