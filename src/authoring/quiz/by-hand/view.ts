/*
 * Draws the list in which an author ticks, sorts, moves and previews the questions of one set.
 * Everything shown comes from the builder's state, passed down from the section to the table, its
 * headers and its rows. Clicks and moves go to the functions of ./actions, ./leaving and
 * ./loading, and nothing is kept here between two drawings. Until the rows are there, the section
 * offers just Cancel besides what the outcome shows.
 */
import { outcome, payloadOf } from "../../../components/outcome";
import { sortedList } from "../../../components/sorted-list";
import { drawnFormulas } from "../../../platform/formulas";
import { authored, html, live, nothing } from "../../../platform/markup";
import { feedbackArea } from "../feedback-view";
import type { BuilderState } from "../state";
import {
  choose,
  chooseAll,
  closeQuestions,
  moveQuestion,
  saveAndClose,
  sortBy,
  togglePreview,
} from "./actions";
import { addQuestion, editQuestion } from "./leaving";
import { loadQuestions } from "./loading";
import { questionPreview } from "./preview";
import { COLUMNS, chosenIn, type QuestionList, type QuestionRow, type Sorting } from "./state";
import "./by-hand.css";

/** The questions about the concept of a set, to choose from and to put in order. */
export function questionList(state: BuilderState) {
  const { list, sets, feedback } = state;
  const title = sets.find(({ encodedID }) => encodedID === list.encodedID)?.title;
  // False while the rows are awaited or after they failed: then neither Save nor Add Question is
  // drawn, as there is no choice that could be stored. A loaded list without rows still counts as
  // there, since an empty array isn't undefined.
  const isThere = payloadOf(list.rows) !== undefined;
  // A repeat needs no arguments, because loadQuestions reads the open set from the store.
  return html`<section id="questionsListContainer" data-eid=${list.encodedID} data-qid=${list.wantedID}>
    <h1 tabindex="-1"><bdi>${title}</bdi></h1>
    ${feedbackArea(feedback)}
    ${ends(state, isThere)}
    ${outcome(list.rows, { show: (rows) => table(rows, state), repeat: loadQuestions, shape: "rows" })}
    ${isThere ? [html`<p><button type="button" id="addQuestion" class="button small morvelle" @click=${addQuestion}>Add Question</button></p>`, ends(state, true)] : nothing}
  </section>`;
}

/**
 * The buttons that leave the list stand above and below it, since a frame as high as the page can't keep them in sight.
 */
const ends = ({ saving }: BuilderState, isThere: boolean) =>
  html`<p class="ends">
    <button type="button" class="button small dusty-grey" @click=${() => closeQuestions()}>Cancel</button>
    ${
      isThere
        ? html`<button
            type="button"
            class="button small ${saving.isHeld ? "disabled" : ""}"
            aria-disabled="${saving.isHeld}"
            @click=${saveAndClose}
          >
            Save
          </button>`
        : nothing
    }
  </p>`;

/**
 * Expects the rows in the page's order, since their positions give the numbers that are shown and
 * spoken.
 */
function table(rows: readonly QuestionRow[], { list, quiz, member, saving }: BuilderState) {
  // The service puts the questions in another order for each learner.
  const isShuffled = quiz.policies.shuffle === true;
  // With 3 of 5 rows chosen, the title says "Questions (3/5)" and the upper box is empty; it is
  // ticked at 5 of 5.
  const chosen = chosenIn(rows).length;
  // While saving is held, the whole table is inert, so the choice can't be changed by hand. A
  // single row is held in its place when the quiz is shuffled or when its preview is open. A row
  // counts as the member's own by comparing ids as strings; the check for "" keeps a question
  // without a known owner from passing as anyone's.
  return html`<div class="questions ${isShuffled ? "no-sorting" : ""}" ?inert=${saving.isHeld}>
    <div class="headers">
      <label class="all">
        <input
          type="checkbox"
          aria-label="All questions"
          .checked=${live(chosen === rows.length)}
          @change=${({ target }: Event) => chooseAll((target as HTMLInputElement).checked)}
        />
      </label>
      <span class="title" role="status">Questions (${chosen}/${rows.length})</span>
      ${(Object.keys(COLUMNS) as Sorting["column"][]).map((column) => header(column, list))}
    </div>
    ${sortedList({
      id: "questionList",
      name: "Questions",
      items: rows,
      idOf: ({ id }) => id,
      textOf: (row) => `question ${rows.indexOf(row) + 1}`,
      isHeld: ({ id }) => isShuffled || id === list.openedID,
      row: (row, place) => question(row, place, list, row.owner !== "" && row.owner === String(member?.uID)),
      move: moveQuestion,
    })}
  </div>`;
}

/**
 * Without a sorting, no column matches and the order is "none". Sorted by difficulty downwards,
 * that header gets the class "difficulty descending" and the label "Difficulty: sort, now
 * descending".
 */
function header(column: Sorting["column"], { sorting }: QuestionList) {
  const isSorted = sorting?.column === column;
  const order = isSorted ? (sorting.isDescending ? "descending" : "ascending") : "none";
  return html`<button
    type="button"
    class="${column} ${order}"
    aria-pressed="${isSorted}"
    aria-label="${COLUMNS[column]}: sort${isSorted ? `, now ${order}` : ""}"
    @click=${() => sortBy(column)}
  >
    ${COLUMNS[column]} <span class="icon icon-next"></span>
  </button>`;
}

/**
 * The place counts from 0, so the first row is spoken of as question 1. A row of someone else gets
 * an empty span where the edit button would be, which keeps the number of parts alike in all rows.
 */
function question(row: QuestionRow, place: number, list: QuestionList, isOwn: boolean) {
  const { id, title, type, difficulty, author, isChosen } = row;
  // The state holds a single opened id, so opening one preview closes another. The loaded ids are
  // kept apart from it, and a closed preview can thus keep its frame.
  const isOpen = id === list.openedID;
  // The title is its author's HTML and therefore goes through authored(), unlike the other facts.
  // The button's aria-controls must match the id that questionPreview gives its element.
  return html`<div class="question ${isChosen ? "chosen" : ""} ${isOpen ? "opened" : ""}" data-qid=${id}>
    <label class="tick">
      <input
        type="checkbox"
        aria-label="Use question ${place + 1}"
        .checked=${live(isChosen)}
        @change=${({ target }: Event) => choose(id, (target as HTMLInputElement).checked)}
      />
    </label>
    <button
      type="button"
      class="info"
      aria-expanded="${isOpen}"
      aria-controls="preview-${id}"
      @click=${() => togglePreview(id)}
    >
      <span class="icon icon-next"></span>
      <span class="title">
        ${place + 1}. <span dir="auto" ${drawnFormulas(title)}>${authored(title)}</span>
      </span>
      <span class="facts">
        <span class="type">${type}</span>
        <span class="difficulty">${difficulty}</span>
        <span class="author" dir="auto">${author}</span>
      </span>
    </button>
    ${
      isOwn
        ? html`<button
            type="button"
            class="icon-button edit"
            title="Edit"
            aria-label="Edit question ${place + 1}"
            @click=${() => editQuestion(id)}
          >
            <span class="icon icon-scratchpad"></span>
          </button>`
        : html`<span class="edit"></span>`
    }
    ${questionPreview(id, { isOpen, isLoaded: list.loadedIDs.includes(id) })}
  </div>`;
}
