import { pictures } from "../../components/pictures";
import { branchEncodedID, type SubjectBranch } from "../../content/catalogue";
import { html, nothing } from "../../platform/markup";
import { openAssignments } from "../../shell/links/pages";
import { allSubjects, subjectsIn, welcome } from "../../subjects/start/view";
import type { SubjectTile } from "../../subjects/subject-tiles/view";
import { openGroup, openSubject } from "./actions";
import { prepareSubject } from "./loading";
import type { SubjectsState } from "./state";

/** The subjects: on a phone first their headings, else all of them. */
export function startView(state: SubjectsState) {
  const { group, isWide } = state;
  if (group && !isWide) {
    return html`<section id="subjects-container" aria-label=${group}>
      <h1 class="unseen" tabindex="-1">${group}</h1>
      ${subjectsIn(group, tileOf)}
    </section>`;
  }
  return html`<section id="subjects-container">
    <div class="greeting">${greeting(state)} ${assignments(state)}</div>
    ${allSubjects({ isWide, tileOf, openGroup })}
  </section>`;
}

function tileOf(branch: SubjectBranch): SubjectTile {
  const encodedID = branchEncodedID(branch);
  return {
    name: branch.name,
    encodedID,
    open: () => openSubject(encodedID),
    prepare: () => prepareSubject(encodedID),
  };
}

function greeting({ member, isNew }: SubjectsState) {
  const { firstName, login } = member ?? {};
  return welcome({
    title: html`Hello, <bdi>${firstName || login}</bdi>!`,
    text: isNew
      ? "Pick a subject, find a concept, and get ten questions right."
      : "What would you like to practice today?",
    picture: pictures[isNew ? "tenRight" : "idea"],
  });
}

/** Drawn before the number is known. If it came later, it would move what a finger aims at. */
function assignments({ assignments: count }: SubjectsState) {
  return html`<button type="button" class="card to-do" @click=${() => openAssignments()}>
    <span class="badge-icon"><span class="icon icon-assignment"></span></span>
    <span class="grow"><b>My Assignments</b> ${count > 0 ? html`<span class="tag">${count} to do</span>` : nothing}</span>
    <span class="icon icon-next soft"></span>
  </button>`;
}
