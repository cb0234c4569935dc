import type { AuthoredOption } from "../../../../assessment/records";
import type { AnswerPlace } from "../../../rich-text";
import { type Category, type DragAndDropState, emptyCategory } from "./state";

/** The items box by box, and then those that belong into none; each knows its place in the stem by `ansSeq`. */
export function dragAndDropRecord(state: DragAndDropState, places: AnswerPlace[]): AuthoredOption[] {
  const { categories } = state;
  const listed = state.items.filter(({ number }) => places.some((place) => place.number === number));
  const boxOf = (number: number) => {
    const item = listed.find((one) => one.number === number);
    return categories.findIndex(({ id }) => id === item?.category);
  };
  const speaks = (box: number, number: number) =>
    listed.find((item) => boxOf(item.number) === box)?.number === number;

  const records = places.map(({ number, html }, index) => {
    const box = boxOf(number);
    const category = categories[box];
    return {
      box: category ? box : categories.length,
      record: {
        displayText: html.trim(),
        category: category?.name.trim() ?? "",
        isCorrect: category ? "T" : "F",
        ansSeq: index + 1,
        displayOrder: listed.findIndex((item) => item.number === number) + 1 || index + 1,
        // A box has no record of its own: its feedback is saved with its first item.
        ...(category && speaks(box, number) && remarksOn(category)),
      },
    };
  });
  if (categories.length > 1) records.sort((one, other) => one.box - other.box);
  return records.map(({ record }) => record);
}

const remarksOn = ({ feedback, feedbackWrong, remedialConcept }: Category) => ({
  feedback,
  feedbackWrong,
  remedialConcept,
});

/** The records stand in the order of their places, which are numbered from 1. */
export function readDragAndDrop(records: AuthoredOption[], saved: AuthoredOption[]): DragAndDropState {
  // The boxes keep the order in which they were saved.
  const names = [...new Set(saved.map(({ category }) => category?.trim() ?? "").filter(Boolean))];
  const categories = names.map((name, index) => {
    const items = saved.filter(({ category }) => category?.trim() === name);
    const first = (field: "feedback" | "feedbackWrong" | "remedialConcept") =>
      items.find((item) => item[field])?.[field] ?? "";
    return {
      ...emptyCategory(index + 1, name),
      feedback: first("feedback"),
      feedbackWrong: first("feedbackWrong"),
      remedialConcept: first("remedialConcept"),
    };
  });
  const items = records
    .map((record, index) => ({ record, number: index + 1 }))
    .sort(
      (one, other) => (one.record.displayOrder ?? one.number) - (other.record.displayOrder ?? other.number),
    )
    .map(({ record, number }) => ({
      number,
      category: categories.find(({ name }) => name === record.category?.trim())?.id ?? null,
    }));
  return { type: "drag-and-drop", items, categories };
}
