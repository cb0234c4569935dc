import { outcome } from "../../../components/outcome";
import { sortedList } from "../../../components/sorted-list";
import { html, nothing } from "../../../platform/markup";
import { settings } from "../../../platform/settings";
import { openQuestions } from "../by-hand/actions";
import { openPicker } from "../picker";
import { isBusy } from "../saving/actions";
import type { BuilderState } from "../state";
import { closeNotice, moveSet, removeSet } from "./actions";
import { countOf } from "./count-view";
import { findSets } from "./find";
import { MAX_QUESTIONS, type ShownSet, totalOf } from "./state";
import "../../../subjects/look/look.css";
import "./sets.css";

export function questionSets(state: BuilderState) {
  const { sets, feedback, hasNotice } = state;
  const isBlocked = isBusy(state);
  const isMissed = feedback.complaints.some(({ id }) => id === "addExercise");
  return html`<section class="question-sets ${isBlocked ? "blocked" : ""}" aria-labelledby="question-sets">
    <h2 id="question-sets">Select Question Set <small class="soft">(100 Max)</small></h2>
    ${totalLine(state)} ${hasNotice ? notice() : nothing}
    <div id="exerciseContainer">
      ${
        sets.length
          ? sortedList({
              id: "questionSetList",
              name: "Question sets",
              items: sets,
              idOf: ({ encodedID }) => encodedID,
              textOf: ({ title }) => title,
              grip: (_, place) => html`<span class="number" data-place=${place + 1}></span>`,
              row: (set) => setCard(set, state),
              move: moveSet,
            })
          : nothing
      }
      ${searched(state)}
      <button
        type="button"
        id="addExercise"
        class="disable-on-create-test ${isMissed ? "error-field" : ""} ${isBlocked ? "disabled" : ""}"
        aria-disabled="${isBlocked}"
        @click=${openPicker}
      >
        <span class="plus" aria-hidden="true">+</span> Add Question Set
      </button>
    </div>
  </section>`;
}

function totalLine({ sets, feedback }: BuilderState) {
  const total = totalOf(sets);
  return html`<p class="total ${feedback.isOverLimit ? "over" : ""}" role="status">
    ${
      total > 0
        ? html`${feedback.isOverLimit ? html`<span class="icon icon-notice number-alert"></span>` : nothing}
            <b id="noQuestions">${total}</b> / ${MAX_QUESTIONS} questions`
        : nothing
    }
  </p>`;
}

const setCard = (set: ShownSet, state: BuilderState) =>
  html`<article class="set" data-subject=${set.encodedID} data-eid=${set.encodedID}>
    <h3>
      <button type="button" @click=${() => openQuestions(set)}>
        <bdi>${set.title}</bdi> <span class="collection">( ${set.collection} )</span>
      </button>
    </h3>
    ${countOf(set, state)}
    <span class="controls">
      <button
        type="button"
        class="icon-button disable-on-create-test"
        title="Edit"
        aria-label="Edit the questions about ${set.title}"
        @click=${() => openQuestions(set)}
      >
        <span class="icon icon-scratchpad"></span>
      </button>
      <button
        type="button"
        class="icon-button remove disable-on-create-test"
        title="Remove"
        aria-label="Remove ${set.title}"
        @click=${() => removeSet(set)}
      >
        <span class="icon icon-close"></span>
      </button>
    </span>
  </article>`;

const NOTHING_FOUND = "There are no questions about this concept yet.";

/** The concepts that the address names, while they are looked up, and where they can't be found. */
const searched = ({ search: { eids, isNew, end } }: BuilderState) =>
  outcome(end, {
    show: (found) => (eids && !found ? html`<p class="message fair">${NOTHING_FOUND}</p>` : nothing),
    repeat: () => findSets(eids, isNew),
    shape: "rows",
  });

const notice = () =>
  html`<aside id="featureTooltip" class="message">
    <div>
      <p><span class="tag">New</span> <b>Hope you like the new changes we've made!</b></p>
      <ul>
        <li>Select the questions you want</li>
        <li>Rearrange them</li>
        <li>Add your own questions</li>
      </ul>
      <p class="buttons">
        <button type="button" class="button small" @click=${closeNotice}>OK, got it</button>
        ${
          settings().QUIZ_HELP_URL
            ? html`<a class="button small morvelle" href=${settings().QUIZ_HELP_URL} target="_blank" rel="noopener">Tell me more</a>`
            : nothing
        }
      </p>
    </div>
  </aside>`;
