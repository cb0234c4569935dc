/*
 * Bundles the view, the checks and the cutting of answers into what the builder needs for drag and
 * drop. Cutting marks the words in the stem first, and `added` then enters the item under the same
 * number.
 */
import { answerPlaces } from "../../../rich-text";
import { change, state } from "../../store";
import { nextNumber } from "../blanks/changes";
import { cuttingView } from "../cutting/view";
import type { Kind } from "../kind";
import { itemsIn, MOST_ITEMS, withItemIn } from "./changes";
import { dragAndDropComplaints, dragAndDropCompletion } from "./checks";
import type { DragAndDropState } from "./state";
import { dragAndDropView } from "./view";

export const dragAndDropKind: Kind<DragAndDropState> = {
  name: "Drag and Drop",
  feedback: "choice",
  cutting(answers, builder) {
    const places = answerPlaces(builder.question.stem);
    const number = nextNumber(answers.items, places);
    // Counts items whose words are in the stem, so one kept only for undoing takes up none of the
    // 12.
    const isFull = itemsIn(answers, places).length >= MOST_ITEMS;
    return cuttingView(
      {
        type: answers.type,
        number,
        limit: isFull ? "Maximum drag fields allowed are 12." : null,
        // Puts the new item last in the list, wherever its words are in the stem.
        added() {
          // Read anew, since the `answers` from drawing may be outdated by the time of the click.
          const now = state().question.answers;
          if (now.type === "drag-and-drop") change({ answers: withItemIn(now, number, null) });
        },
      },
      builder,
    );
  },
  view: dragAndDropView,
  complaints: dragAndDropComplaints,
  completion: dragAndDropCompletion,
};
