/*
 * Judges whether the boxes and their items can be published, and which parts of the question are
 * filled in. Both functions join the state to the stem through `itemsIn`: an item without words in
 * the stem doesn't count, and words without an item count as belonging into no box.
 */
import { readingOf } from "../../../../questions/reading";
import { answerPlaces, hasContent } from "../../../rich-text";
import type { Question } from "../../state";
import type { Complaint } from "../complaint";
import type { Completion } from "../kind";
import { type Item, isNameTaken, itemsIn, objectionToName } from "./changes";
import type { DragAndDropState } from "./state";

export const AREA = "drag-and-dropFormat";
export const nameId = (category: number): string => `categoryName_${category}`;

export function dragAndDropComplaints(answers: DragAndDropState, { stem }: Question): Complaint[] {
  const { categories } = answers;
  const items = itemsIn(answers, answerPlaces(stem));
  const placed = items.filter(({ category }) => category !== null);
  // Compared by reading rather than by markup, so a set smaller than the list means that two
  // placed items read alike.
  const readings = placed.map(({ html }) => readingOf(html));
  // One that belongs into no box counts as its twin in a box only where both are stored alike, and formulas aren't.
  const isTwin = ({ category, html }: Item) =>
    category === null && readings.includes(readingOf(html)) && !placed.some((one) => one.html === html);
  // Looks at placed items only, so a box counts as empty when the words of its last item are gone
  // from the stem.
  const isEmpty = ({ id }: { id: number }) => !placed.some(({ category }) => category === id);
  const names = categories.flatMap(({ id, name, typed }) => {
    // Judges what stands in the field: a refused name is reported although the box still has its
    // earlier, usable one.
    const message = isNameTaken(answers, id, typed ?? name)
      ? "Category names can't be duplicate"
      : objectionToName(answers, id, typed ?? name);
    return message ? { id: nameId(id), message } : [];
  });
  // Several can hold at once, and `complaintOf` finds the first for an id, so the order matters.
  // One box without any items meets the second-box rule too, as 0 equals 0.
  const faults: [boolean, string][] = [
    [new Set(readings).size < readings.length || items.some(isTwin), "Answeres can't be duplicate"],
    [categories.length === 0, "Please create atleast one category."],
    [
      categories.length === 1 && placed.length === items.length,
      "Question should contain atleast 2 categories.",
    ],
    [placed.length === 0, "Please create atleast one drag object."],
    [categories.some(isEmpty), "Please fill or delete empty categories."],
  ];
  return [...names, ...faults.flatMap(([isFault, message]) => (isFault ? { id: AREA, message } : []))];
}

export function dragAndDropCompletion(answers: DragAndDropState, { stem }: Question): Completion {
  const { categories } = answers;
  // True for an empty list as well, which is why the result also asks for at least one box.
  const isSaid = categories.every(
    ({ feedback, feedbackWrong }) => hasContent(feedback) && hasContent(feedbackWrong),
  );
  return {
    response: itemsIn(answers, answerPlaces(stem)).some(({ category }) => category !== null),
    feedback: categories.length > 0 && isSaid,
  };
}
