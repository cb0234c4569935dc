/*
 * Draws one assignment: a card with its standing and a main button, then its parts as numbered
 * rows. A row opens its own part by its position in `concepts`, while the main button leaves the
 * choice to `goOn`. The small functions at the end derive a row's score, wording and hints from
 * the part's kind, status and score.
 */
import { scoreRing } from "../../components/ring";
import type { AssignedConcept, Assignment } from "../../content/assignments";
import { html, nothing } from "../../platform/markup";
import { resourceType } from "../../resources/types";
import { goOn, openPart } from "./actions";
import { dueOf } from "./due";
import { iconOf, isDone, kindOf, titleOf } from "./parts";
import { type AssignmentsState, capitalised, type Found, type ListName } from "./state";

/** One assignment with all its parts, in the teacher's order. */
export function assignmentView({ isBusy, trouble }: AssignmentsState, { assignment, list }: Found) {
  const { concepts, name } = assignment;
  // One finished part anywhere is enough for "Continue". If only the second of three is done, the
  // button says so, yet `goOn` opens the first, which is still to be done.
  const goesOn = concepts.some(isDone);
  return html`<article class="assignment" aria-busy=${isBusy}>
    <div class="card">
      <h1 tabindex="-1" dir="auto">${capitalised(name)}</h1>
      ${standing(assignment, list, true)}
      ${
        list === "incomplete" && concepts.length > 0
          ? html`<button type="button" class="button wide" @click=${() => goOn(assignment)}>
              ${goesOn ? "Continue Assignment" : "Start Assignment"}
            </button>`
          : nothing
      }
      <p role="alert" class="trouble">${trouble}</p>
    </div>
    <h2 class="caption">WHAT'S IN THIS ASSIGNMENT</h2>
    <ol class="rows">
      ${concepts.map((part, place) => html`<li>${partRow(part, place, () => openPart(assignment, place))}</li>`)}
    </ol>
  </article>`;
}

/** The assignment's class, its due date and how much of it is done. */
export function standing({ group, due, concepts }: Assignment, list: ListName, isOpen = false) {
  // `date` is set only when the text doesn't name it, as in "Due in 60 days"; an open assignment
  // then adds the date in brackets.
  const { text, date, isPast } = dueOf(due);
  const done = concepts.filter(isDone).length;
  // Once an assignment is on the complete list, a due date that has passed no longer makes it
  // late.
  const isLate = isPast && list === "incomplete";
  // A progress element needs a maximum above zero, so an assignment without parts uses 1, while
  // the text still reads 0/0.
  return html`<span class="soft" dir="auto">${capitalised(group?.name ?? "")}</span>
    <span class="due ${isLate ? "late" : ""}">
      <span class="icon icon-clock"></span>${isLate ? "Overdue · " : ""}${text} ${isOpen && date ? html`<span class="soft">(${date})</span>` : nothing}
    </span>
    <span class="done">
      <progress max=${concepts.length || 1} value=${done} aria-hidden="true"></progress>
      ${done}/${concepts.length}
    </span>`;
}

function partRow(part: AssignedConcept, place: number, open: () => void) {
  // Undefined for an unfinished part and for a finished one without a score; both show the icon. A
  // score of 0 still gets its ring, because the check below is for undefined.
  const score = isDone(part) ? scoreOf(part) : undefined;
  const icon = iconOf(part);
  return html`<button type="button" class="row" @click=${open}>
    ${
      score === undefined
        ? html`<span class="badge-icon">${icon && html`<span class="icon ${icon}"></span>`}</span>`
        : scoreRing(score)
    }
    <span class="grow">
      <b>${place + 1}. <bdi>${titleOf(part)}</bdi></b>
      <span class="way" dir="auto">${wayText(part)}</span>
      ${isToTurnIn(part) ? html`<small class="soft">Goal reached! Turn it in.</small>` : nothing}
      ${isTooWide(part) ? html`<small class="soft">(Need 7 inch or bigger screeen size)</small>` : nothing}
    </span>
    ${check(isDone(part))}
  </button>`;
}

/** The score of a part. Resources have none, so that they count as 100. */
const scoreOf = (part: AssignedConcept) => (kindOf(part) === "resource" ? 100 : part.score);

/**
 * The address is trimmed as in `resourceAddress`: a blank one counts as none, and opening the part
 * then leads to the choice of ways.
 */
function wayText(part: AssignedConcept): string {
  const kind = kindOf(part);
  if (kind !== "resource") return kind === "quiz" ? "Quiz" : "Practice";
  return part.contextUrl?.trim() ? part.name : "Select your way of learning";
}

/** The learner has reached the goal but not handed it in yet. */
const isToTurnIn = (part: AssignedConcept) =>
  kindOf(part) === "practice" && !isDone(part) && (part.score ?? 0) >= 100;

/** Too wide for a phone, whose row says so instead of opening it. */
const isTooWide = ({ type }: AssignedConcept) => resourceType(type).isWide;

/**
 * The parameter hides the imported function of the same name, so callers pass the result, not the
 * part.
 */
export const check = (isDone: boolean) =>
  html`<span class="check ${isDone ? "completed" : ""}">
    ${isDone ? html`<span class="icon icon-validated"></span><span class="unseen">Completed</span>` : nothing}
  </span>`;
