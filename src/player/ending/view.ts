import { html } from "../../platform/markup";
import { dialog } from "../dialog";
import { pageClasses } from "../screen/view";
import type { PlayerState } from "../state";

/** The pages that the end of a run leads to. */
export function endingPages(state: PlayerState) {
  return html`<div id="previewCompletionPage" class=${pageClasses(state, "previewCompletionPage")}></div>
    <div id="submittingQuiz" class=${pageClasses(state, "submittingQuiz")} role="status">submitting quiz</div>`;
}

export function endingDialogs({ dialogs }: PlayerState) {
  return [
    dialog("testSubmitModal", dialogs, ""),
    dialog("testExitModal", dialogs, ""),
    dialog("completePracticeModal", dialogs, ""),
  ];
}
