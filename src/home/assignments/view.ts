import { moreOf } from "../../components/load-more";
import { nothingThere, type Outcome, outcome } from "../../components/outcome";
import type { PagedList } from "../../components/paged-list";
import { tabs } from "../../components/tabs";
import type { Assignment } from "../../content/assignments";
import { html, nothing, unchanged } from "../../platform/markup";
import { repeat } from "../../platform/repeat";
import { appHeader } from "../../shell/menu/header";
import { goBack, open, pickSubject, selectTab } from "./actions";
import { assignmentView, standing } from "./assignment-view";
import { loadCount, loadMore } from "./loading";
import { fantastic, owl } from "./pictures";
import {
  type AssignmentsState,
  capitalised,
  isOnList,
  isSeeking,
  type ListName,
  shownAssignment,
  studiedPart,
} from "./state";
import { studyView } from "./study-view";
import "./assignments.css";

export function assignmentsPage(state: AssignmentsState) {
  const { member, lists } = state;
  return html`${appHeader({
    isHome: true,
    title: "My Assignments",
    back: isOnList(state) ? null : goBack,
    member,
    assignments: lists.incomplete.total,
  })}
    <main class="page assignments ${isOnList(state) ? "on-list" : ""}">
      ${outcome(isSeeking(state) ? "waiting" : countOf(state), {
        show: (count) => (count === 0 ? [heading, nothingGiven] : content(state)),
        repeat: loadCount,
        shape: "rows",
      })}
    </main>`;
}

/** Assignments may come after they were counted, or though they couldn't be. */
function countOf({ count, lists }: AssignmentsState): Outcome<number> {
  const listed = lists.incomplete.items.length + lists.complete.items.length;
  return listed > 0 ? { payload: listed } : count;
}

/** For screen readers only: the header shows the same title. */
const heading = html`<h1 class="unseen">My Assignments</h1>`;

function content(state: AssignmentsState) {
  const shown = shownAssignment(state);
  const studied = shown && studiedPart(state, shown.assignment);
  if (studied) return studyView(state, shown.assignment, studied);
  const assignment = shown && assignmentView(state, shown);
  if (!state.isWide) return assignment ?? listInTabs(state);
  return html`<div class="beside">
    <div>${bothLists(state)}</div>
    <div>${assignment ?? allDone}</div>
  </div>`;
}

function listInTabs(state: AssignmentsState) {
  const names: { id: ListName; label: unknown }[] = [
    { id: "incomplete", label: incompleteLabel(state) },
    { id: "complete", label: "COMPLETE" },
  ];
  const list = state.tab === "incomplete" ? toDo(state, allDone) : completed(state);
  return html`${heading}
    ${tabs({ name: "Assignments", tabs: names, selected: state.tab, select: selectTab }, list)}`;
}

const bothLists = (state: AssignmentsState) =>
  html`${isEmpty(state.lists.incomplete) ? nothing : html`<h2 class="caption">${incompleteLabel(state)}</h2>`}
    ${toDo(state, nothing)}
    <h2 class="caption">COMPLETE</h2>
    ${completed(state)}`;

function incompleteLabel({ lists }: AssignmentsState) {
  const { total } = lists.incomplete;
  return total > 0 ? html`INCOMPLETE <span class="tag">${total}</span>` : "INCOMPLETE";
}

/**
 * On a phone it loads more by itself while it scrolls. In a wide window another list stands below, which would then
 * never be reached.
 */
const toDo = (state: AssignmentsState, none: unknown) => listView(state, "incomplete", none, !state.isWide);

const completed = (state: AssignmentsState) => listView(state, "complete", noneComplete(state.isWide));

const isEmpty = ({ items, nextPage }: PagedList<unknown>) => items.length === 0 && !nextPage;

function listView(state: AssignmentsState, name: ListName, none: unknown, loadsItself = false) {
  const list = state.lists[name];
  if (isEmpty(list)) return none;
  const shown = state.isWide ? shownAssignment(state)?.assignment : null;
  // When each is due is said in days from today.
  const today = new Date().toDateString();
  return html`<ul class="rows" ?hidden=${list.items.length === 0}>
      ${repeat(
        list.items,
        ({ assignmentID }) => assignmentID,
        (assignment) => {
          const isShown = assignment === shown;
          return unchanged([assignment, isShown, today], () => entry(assignment, name, isShown));
        },
      )}
    </ul>
    ${moreOf(list, { load: () => loadMore(name), loadsItself })}`;
}

const entry = (assignment: Assignment, list: ListName, isShown: boolean) =>
  html`<li>
    <button
      type="button"
      class="row"
      data-assignment=${assignment.assignmentID}
      aria-current=${isShown}
      @click=${() => open(assignment)}
    >
      <span class="grow">
        <b class="name" dir="auto">${capitalised(assignment.name)}</b>
        ${standing(assignment, list)}
      </span>
      <span class="icon icon-next soft"></span>
    </button>
  </li>`;

const subjectButton = html`<button type="button" class="button" @click=${pickSubject}>
  Pick a subject to practice
</button>`;

const nothingGiven = nothingThere({
  picture: owl,
  title: html`Looks like you haven't been<br />assigned any concepts yet.`,
  text: "Try studying on your own to get ahead!",
  wayOn: subjectButton,
});

const allDone = nothingThere({
  picture: fantastic,
  title: "Fantastic!",
  text: html`You completed all of your assignments.<br />Try studying on your own to get ahead!`,
  wayOn: subjectButton,
});

const toIncomplete = () => selectTab("incomplete");

const noneComplete = (isWide: boolean) =>
  nothingThere({
    picture: owl,
    title: "All is quiet here.",
    text: isWide
      ? "Please select an assignment above to work on."
      : html`Tap <button type="button" class="link-button" @click=${toIncomplete}>here</button> to get started on<br />one
          of your assignments`,
  });
