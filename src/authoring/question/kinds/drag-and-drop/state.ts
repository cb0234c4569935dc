/** Words of the stem that learners sort into boxes. */
export interface DragAndDropState {
  type: "drag-and-drop";
  /**
   * In the order of the page's list. What an item says stands in the stem alone; one whose place there is gone
   * stays here, so that undoing brings it back into its box.
   */
  items: DragItem[];
  categories: Category[];
}

export interface DragItem {
  /** Ties it to its words in the stem, which carry the same number. */
  number: number;
  /** The id of its box; null for one that belongs into none. */
  category: number | null;
}

export interface Category {
  /** Names the box while the page is open, whatever it is called. */
  id: number;
  name: string;
  /** What was typed as the name, while that can't be used as one. */
  typed: string | null;
  feedback: string;
  feedbackWrong: string;
  remedialConcept: string;
}

export const emptyCategory = (id: number, name: string): Category => ({
  id,
  name,
  typed: null,
  feedback: "",
  feedbackWrong: "",
  remedialConcept: "",
});

export const firstDragAndDrop: DragAndDropState = { type: "drag-and-drop", items: [], categories: [] };
