import type { AnswerPlace } from "../../../rich-text";
import { type Category, type DragAndDropState, type DragItem, emptyCategory } from "./state";

export const MOST_ITEMS = 12;
export const MOST_CATEGORIES = 4;

/** A draggable answer with its words. */
export type Item = DragItem & AnswerPlace;

/** The items whose words are in the stem, in the order in which they were made. */
export function itemsIn({ items }: DragAndDropState, places: readonly AnswerPlace[]): Item[] {
  const known = items.flatMap((item) => {
    const place = places.find(({ number }) => number === item.number);
    return place ? { ...item, ...place } : [];
  });
  const others = places.filter(({ number }) => !items.some((item) => item.number === number));
  return [...known, ...others.map((place) => ({ ...place, category: null }))];
}

/** Moves an item into a box, or back to the list when `category` is null. */
export function withItemIn(
  state: DragAndDropState,
  number: number,
  category: number | null,
): DragAndDropState {
  const item = { number, category };
  const isKnown = state.items.some((one) => one.number === number);
  const items = state.items.map((one) => (one.number === number ? item : one));
  return { ...state, items: isKnown ? items : [...items, item] };
}

export function withNewCategory(state: DragAndDropState): DragAndDropState {
  let id = Math.max(0, ...state.categories.map((category) => category.id)) + 1;
  while (isNameTaken(state, id, nameOf(id))) id++;
  return { ...state, categories: [...state.categories, emptyCategory(id, nameOf(id))] };
}

export const nameOf = (id: number): string => `Category ${id}`;

/** Removes a box. Its items go back to the list. */
export const withoutCategory = (state: DragAndDropState, id: number): DragAndDropState => ({
  ...state,
  categories: state.categories.filter((category) => category.id !== id),
  items: state.items.map((item) => (item.category === id ? { ...item, category: null } : item)),
});

export const withCategory = (
  state: DragAndDropState,
  id: number,
  fields: Partial<Category>,
): DragAndDropState => ({
  ...state,
  categories: state.categories.map((category) =>
    category.id === id ? { ...category, ...fields } : category,
  ),
});

/** Whether another box has the name, however it is written. */
export const isNameTaken = ({ categories }: DragAndDropState, id: number, name: string): boolean =>
  categories.some(
    (other) => other.id !== id && other.name.trim().toLowerCase() === name.trim().toLowerCase(),
  );

/** Why a box can't have this name. */
export function objectionToName(state: DragAndDropState, id: number, name: string): string | null {
  if (!name.trim()) return "Category name can't be empty!!!";
  return isNameTaken(state, id, name) ? "Category with same name already exists!!!" : null;
}

/** Renames a box. A name that can't be used only stays in the field, so that two boxes are never saved as one. */
export const withName = (state: DragAndDropState, id: number, typed: string): DragAndDropState =>
  withCategory(state, id, objectionToName(state, id, typed) ? { typed } : { name: typed, typed: null });
