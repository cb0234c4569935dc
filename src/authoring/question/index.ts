import { arrangeDialogs } from "../../components/dialog";
import { draw } from "../../platform/markup";
import { publishRichText } from "../rich-text/publish";
import { openQuestion } from "./opening";
import { placeOf } from "./place";
import { publishQuestionBuilder } from "./publish";
import { firstState } from "./state";
import { start } from "./store";
import { questionBuilder } from "./view";

/** Starts the page on which a teacher writes a question. */
export function startQuestionBuilder(container: HTMLElement): void {
  const place = placeOf(location.href);
  publishRichText();
  publishQuestionBuilder();
  start(
    (state) => {
      draw(questionBuilder(state), container);
      arrangeDialogs(container);
    },
    { ...firstState, place, encodedID: place.encodedID, impersonateMemberID: place.impersonateMemberID },
  );
  void openQuestion();
}
