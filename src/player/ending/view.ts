/*
 * Draws what a learner sees as a run ends: two plain pages, two questions whether to submit early,
 * and the praise at the goal. It only reads the player's state; the buttons hand over to
 * submitRun, closeDialog, keepPracticing or viewResultHandler, which change it or lead away.
 */
import { getAttemptedPercentage } from "../../attempt/questions/next";
import { dialog } from "../../components/dialog";
import { scoreRing } from "../../components/ring";
import { html, nothing } from "../../platform/markup";
import { closeDialog, keepPracticing, submitRun } from "../actions";
import { pageClasses } from "../screen/state";
import type { PlayerState } from "../state";
import { viewResultHandler } from "../ways-out";
import { confetti, star, trophy } from "./pictures";
import { isElementary } from "./state";
import "./ending.css";

/** The pages that the end of a run leads to. */
export function endingPages(state: PlayerState) {
  return html`<div id="previewCompletionPage" class=${pageClasses(state, "previewCompletionPage")}>
      <div class="empty">
        <h2>You have attempted all the questions in the activity.</h2>
        <button type="button" class="button viewResult" @click=${() => viewResultHandler()}>Close</button>
      </div>
    </div>
    <div id="submittingQuiz" class="player-loader ${pageClasses(state, "submittingQuiz")}" role="status">
      <span class="loader"></span>
      <p>submitting quiz</p>
    </div>`;
}

export function endingDialogs(state: PlayerState) {
  const { dialogs } = state;
  // The praise is built only while its dialog is open, and the class complete-open goes with it.
  // The other two dialogs get their content on every call, open or not.
  const isOffered = dialogs.open === "completePracticeModal";
  return [
    dialog(
      "testSubmitModal",
      dialogs.open,
      question("testCompletion", "Do you still want to submit your answers?", {
        wayOn: { id: "testSubmitModalOk", label: "Yes" },
        wayBack: "Cancel",
      }),
      { classes: "ending-dialog" },
    ),
    dialog(
      "testExitModal",
      dialogs.open,
      question("testExit", "Are you sure you want to exit? Your answers will be submitted.", {
        wayOn: { id: "exitTest", label: "Exit Practice" },
        wayBack: "Keep Going",
      }),
      { classes: "ending-dialog" },
    ),
    dialog("completePracticeModal", dialogs.open, isOffered ? completePractice(state) : nothing, {
      classes: `ending-dialog ${isOffered ? "complete-open" : ""}`,
    }),
  ];
}

/**
 * Only the button that submits has an id, as the page holds both dialogs' buttons and they must be
 * told apart.
 */
interface Ways {
  wayOn: { id: string; label: string };
  wayBack: string;
}

/**
 * The question whether to submit though questions are left. `ringId` is the id of the ring that tells how many are
 * done.
 */
function question(ringId: string, text: string, { wayOn, wayBack }: Ways) {
  // The percentage is asked for at each drawing and is not part of the state passed in, so the
  // ring is only as fresh as the last drawing.
  return html`<div class="percent-ring">
      ${scoreRing(getAttemptedPercentage(), { id: ringId })}
      <span class="soft">complete</span>
    </div>
    <h2 class="message-body">${text}</h2>
    <div class="btn-cont">
      <button type="button" class="button cancel dusty-grey" data-way-back @click=${closeDialog}>${wayBack}</button>
      <button type="button" id=${wayOn.id} class="button" @click=${submitRun}>${wayOn.label}</button>
    </div>`;
}

function completePractice({ run, ending }: PlayerState) {
  // Only the first eid counts: a run whose first one contains "MAT.EM" gets the star and "Great
  // job!", even if others follow.
  const isElementaryTest = isElementary(run.eids);
  // The configured goal applies to an SC run, and 10 to the rest. It shows only beside the trophy.
  const figure = run.isSC ? assessment_configs.korvella.goal_per_concept : 10;
  const message = isElementaryTest
    ? "Great job!"
    : html`You got ${figure}<span class="hide-small"> questions</span> right!`;
  // While isGoingOn holds, both buttons are disabled, so the learner can neither submit nor ask
  // twice before the next question is there. The spinner comes with the label in an unseen span,
  // which keeps the button's name in the markup.
  return html`${confetti} ${isElementaryTest ? star : trophy}
    <h2 class="message-title">${message}</h2>
    <div class="btn-cont">
      <button type="button" class="button stop-practice dusty-grey" ?disabled=${ending.isGoingOn} @click=${submitRun}>
        Stop for now
      </button>
      <button
        type="button"
        class="button continue-pactice"
        data-way-back
        ?disabled=${ending.isGoingOn}
        @click=${keepPracticing}
      >
        ${ending.isGoingOn ? html`<span class="loader"></span><span class="unseen">Keep practicing</span>` : "Keep practicing"}
      </button>
    </div>`;
}
