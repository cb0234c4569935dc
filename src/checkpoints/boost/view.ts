/*
 * Draws the three dialogs of a memory boost from the state: the invitation, the questions and the
 * closing card. Each function calls dialog() whether or not its turn has come, and passes nothing
 * as the content until then. Taps go to the handlers of closing.ts, which change the store; only
 * the help bubble is switched here. The closing card follows boost.closing, from the rating to the
 * choice, or straight to the farewell when the boost was closed early.
 */
import type { Difficulty } from "../../assessment/attempts/memory-boost";
import { dialog } from "../../components/dialog";
import { html, nothing, svg } from "../../platform/markup";
import { openCard } from "../../platform/windows/card";
import { friend } from "../friend";
import { quizCard, quizControls, quizMarks } from "../quiz/view";
import type { CheckpointsState } from "../state";
import { state, update } from "../store";
import { close, goOn, rate, stop } from "./closing";
import { type BoostState, isCelebrated } from "./state";
import "./boost.css";

export function openingCard({ open, boost, quiz }: CheckpointsState) {
  // A count of 0 means that no questions have arrived. Until they do, the card shows the quiz's
  // own controls and a way out, whose "late" class goes as soon as there is trouble to report.
  const isReady = quiz.count > 0;
  return dialog(
    "spInitModal",
    open,
    open === "spInitModal"
      ? html`${friend(isReady ? "dancing" : "standing")}
          <div class="told" role="status">${isReady ? invitation(boost) : nothing}</div>
          ${
            isReady
              ? nothing
              : html`<h2 class="unseen">Memory boost bonus questions</h2>
                  <div class="quiz-controls">${quizControls(quiz)}</div>
                  <button type="button" class="link-button ${quiz.trouble ? "" : "late"}" data-way-back @click=${close}>
                    Not now
                  </button>`
          }`
      : nothing,
    { classes: "checkpoint card-of-boost" },
  );
}

function invitation({ offer }: BoostState) {
  // The default of 10 replaces only a missing count. A count of 0 stays 0, and the heading then
  // falls back to the general one instead of praising 0 correct answers.
  const { questionCount = 10, fromTestView } = offer;
  return html`<h2>${fromTestView && questionCount > 0 ? `Great job getting ${questionCount} correct!` : "It's time to boost your memory!"}</h2>
    <p class="lead">
      ${fromTestView ? "You earned 3 memory boost bonus questions." : "Just answer these 3 bonus questions."}
    </p>
    <p>This will help you put what you've learned into your long-term memory.</p>
    <p class="soft">(Don't worry, these questions won't affect your score.)</p>`;
}

export function boostDialog({ open, boost, quiz }: CheckpointsState) {
  // Without the first condition, 0 marks of 0 questions would already count as over. With 3
  // questions it turns true at the third mark, and the controls disappear from the footer while
  // the last verdict can still be read.
  const isOver = quiz.marks.length > 0 && quiz.marks.length === quiz.count;
  // The content depends on quiz.dialog and not on open, unlike in the other two cards, so the
  // questions stay drawn for as long as the quiz names this dialog as its own.
  return dialog(
    "spAttemptModal",
    open,
    quiz.dialog === "spAttemptModal"
      ? html`<header class="checkpoint-head between-buttons">
            <button
              type="button"
              class="icon-button"
              aria-label="What are these for?"
              aria-expanded=${boost.hasHelp}
              @click=${explain}
            >
              <span class="icon icon-help"></span>
            </button>
            <h2>Memory boost bonus questions</h2>
            <button type="button" class="icon-button" aria-label="Close" data-way-back @click=${close}>
              <span class="icon icon-close"></span>
            </button>
            ${quizMarks(quiz, "Your answers")} ${boost.hasHelp ? help : nothing}
          </header>
          ${quizCard(quiz, "spAttemptModal")}
          <footer class="checkpoint-foot">
            ${
              boost.cheer && quiz.mode === "verdict"
                ? html`<div class="friend-says">
                    ${friend(quiz.marks.at(-1) === "right" ? "dancing" : "standing")}
                    <p class="speech-bubble" role="status">${boost.cheer}</p>
                  </div>`
                : nothing
            }
            <div class="quiz-controls">${isOver ? nothing : quizControls(quiz)}</div>
          </footer>`
      : nothing,
    { size: "medium", classes: "checkpoint in-questions" },
  );
}

const help = html`<p class="help-bubble" role="status">
  This will help you put what you've learned into your long term memory. Don't worry, these won't affect your score!
</p>`;

/** Explains what the boost is for, until the next tap anywhere. */
function explain(): void {
  // A second tap while the bubble shows must not open another card over the first.
  if (state().boost.hasHelp) return;
  update({ boost: { hasHelp: true } });
  // The card gets functions rather than values, so it sees the current state of the bubble
  // whenever it asks, and closes it through the store.
  openCard({ isOpen: () => state().boost.hasHelp, goBack: () => update({ boost: { hasHelp: false } }) });
}

export function feedbackCard({ open, boost, quiz }: CheckpointsState) {
  // Decides the friend's pose, the words of praise and the animation together. After a farewell
  // the marks may be few or none, which gives the standing friend.
  const isCheerful = isCelebrated(quiz.marks);
  const isFarewell = boost.closing === "farewell";
  return dialog(
    "spFeedbackModal",
    open,
    open === "spFeedbackModal"
      ? html`${isFarewell ? nothing : quizMarks(quiz, "Your answers")} ${friend(isCheerful ? "dancing" : "standing")}
          ${isFarewell ? nothing : praise(boost, isCheerful)}
          ${boost.closing === "rating" ? rating(boost) : choice(boost)}`
      : nothing,
    { classes: `checkpoint card-of-boost ${isCheerful ? "animated" : "static"}` },
  );
}

function praise({ offer }: BoostState, isCheerful: boolean) {
  // userInfo is null for an offer without a member, hence the empty object. Without a first name
  // the sentence closes with no comma left hanging.
  const { firstName } = offer.userInfo ?? {};
  const name = firstName ? `, ${firstName}` : "";
  return isCheerful
    ? html`<h2>Happy dance!</h2>
        <p>Great job stepping it up today${name}.<br />You just super-charged your memory.</p>`
    : html`<h2>You gave it a good shot!</h2>
        <p>
          You refreshed your memory by going through those questions.<br />Bet you'll get them right next time${name}!
        </p>`;
}

/**
 * Each entry holds the value that rate() sends, the label the learner reads, and the mouth drawn
 * into the face they all share.
 */
const faces: [Difficulty, string, unknown][] = [
  ["hard", "Tough", svg`<path d="M34 68c8-9 24-9 32 0" />`],
  ["normal", "Meh", svg`<path d="M34 64h32" />`],
  ["easy", "Easy peasy", svg`<path d="M32 58c6 16 30 16 36 0" />`],
];

/**
 * Disabled from the first answer on, because rate() stores the difficulty before it sends
 * anything. The chosen face stays marked as selected until the choice replaces it.
 */
const rating = ({ difficulty }: BoostState) =>
  html`<fieldset class="faces" ?disabled=${difficulty !== null}>
    <legend>How did you find the bonus questions?</legend>
    ${faces.map(
      ([value, label, mouth]) =>
        html`<button type="button" class="${value} ${value === difficulty ? "selected" : ""}" @click=${() => rate(value)}>
          <svg viewBox="0 0 100 100" aria-hidden="true">
            <circle cx="50" cy="50" r="44" />
            <path class="eyes" d="M36 40v4M64 40v4" />
            ${mouth}
          </svg>
          ${label}
        </button>`,
    )}
  </fieldset>`;

/**
 * Serves both "choice" and "farewell"; only the wording differs. With ifRestart there is nothing
 * to choose: close() and rate() have scheduled stop(), so a loader stands in for the buttons.
 */
function choice({ closing, offer, isStopping, trouble }: BoostState) {
  const { fromTestView, ifRestart, baseTestTitle = "" } = offer;
  // Trouble gives the choice back. If stop() fails with a message, isStopping is false again and
  // trouble is filled, so even with ifRestart the learner gets the message and both buttons
  // instead of an endless loader.
  const leavesAlone = ifRestart && !trouble;
  // A title of nothing but blanks counts as missing, and the question about the concept is then
  // left out.
  const title = baseTestTitle.trim();
  return html`<div class="boost-choice">
    <p role="status">
      ${closing === "farewell" ? "Thanks for trying memory boost questions!" : "Thanks for the feedback!"}
      ${closing === "farewell" && leavesAlone ? html`<br />Loading practice details...` : nothing}
      ${fromTestView && leavesAlone ? html`<br />Submitting practice...` : nothing}
      ${
        fromTestView && !ifRestart && title
          ? html`<br />For the concept <b dir="auto">${title}</b>, would you like to...`
          : nothing
      }
    </p>
    ${trouble ? html`<p class="message fair" role="alert">${trouble}</p>` : nothing}
    ${
      leavesAlone || isStopping
        ? html`<div class="quiz-controls"><span class="loader"></span></div>`
        : html`<div class="btn-cont">
            <button type="button" class="button dusty-grey" @click=${stop}>Stop for now</button>
            <button type="button" class="button" @click=${goOn}>Keep practicing</button>
          </div>`
    }
  </div>`;
}
