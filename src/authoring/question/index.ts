import { arrangeDialogs } from "../../components/dialog";
import { keepsLoader } from "../../components/outcome";
import { followPresses } from "../../platform/gestures/release";
import { draw } from "../../platform/markup";
import { followKeyboard } from "../../platform/view/keyboard-height";
import { useResponseCache } from "../../runtime/cache/cache-hooks";
import { frameHost } from "../../runtime/frame/host";
import { ignoreDroppedFiles, warnOfLoss } from "../leaving";
import { publishPickers } from "../pickers/publish";
import { loadEditing } from "../rich-text";
import { isWritingHint } from "./hints/dialog";
import { followGeometryTool, takeWhatWasDrawn } from "./kinds/geometry/taking";
import { publishLessonMode } from "./lesson/editor";
import { placeHere, rememberQuestion } from "./opening/begun";
import { openQuestion } from "./opening/opening";
import { resizePreview } from "./preview/actions";
import { publishQuestionBuilder } from "./publish";
import { publishQuestionView } from "./publish-view";
import { isUnsaved } from "./saving/actions";
import { saveAfterChange, startSaving } from "./saving/autosave";
import { countFromSave } from "./saving/label";
import { waitsForAnswer } from "./saving/waiting";
import { firstState } from "./state";
import { isOpen, start, state } from "./store";
import { questionBuilder } from "./view";
import { followWayOut } from "./ways-out/actions";

/** Starts the page on which a teacher writes a question. */
export async function startQuestionBuilder(container: HTMLElement): Promise<void> {
  // Lets a host that can do so replace its own page by this one.
  frameHost().setParentURL?.(location.href);
  const place = placeHere();
  // Keeps the standards that were found, for the next time that somebody types the same.
  useResponseCache();
  publishPickers();
  publishQuestionBuilder();
  publishQuestionView();
  publishLessonMode();
  document.body.classList.toggle("vimbo-builder", place.isInLesson);
  window.assessmentFrameListener = { resize: resizePreview };
  const { encodedID, impersonateMemberID } = place;
  start(
    (state) => {
      if (keepsLoader(container, state.opening === "waiting")) return;
      draw(questionBuilder(state), container);
      arrangeDialogs(container);
      keepSuggestionsInSight(container);
      rememberQuestion(state);
      saveAfterChange(state);
      countFromSave(state);
    },
    { ...firstState, place, encodedID, impersonateMemberID },
  );
  startSaving(container);
  followPresses();
  followGeometryTool();
  followKeyboard((height) => container.style.setProperty("--keyboard-height", `${height}px`));
  if (window === window.top) followWayOut();
  ignoreDroppedFiles();
  // Within a lesson, the lesson editor asks before it closes.
  if (!place.isInLesson) warnOfLoss(() => (isAtRisk() ? "You have unsaved data" : null));
  await openQuestion();
  void loadEditing().then(({ publishRichText }) => publishRichText());
}

/** The bar would cover what is suggested for a field above it. */
function keepSuggestionsInSight(page: HTMLElement): void {
  const list = page.querySelector("[role=listbox]:not([hidden])");
  const bar = page.querySelector("footer.bar");
  if (!list || !bar) return;
  list.scrollIntoView({ block: "nearest" });
  // The bar grows with its message and with large letters, and a phone's keyboard lifts it.
  const covered = list.getBoundingClientRect().bottom - bar.getBoundingClientRect().top;
  if (covered > 0) scrollBy(0, covered);
}

function isAtRisk(): boolean {
  takeWhatWasDrawn();
  const { question, objects } = state();
  return (
    isOpen() && (isUnsaved() || waitsForAnswer(question) || isWritingHint() || objects.open === "iloEditor")
  );
}
