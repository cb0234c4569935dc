import { pictures } from "../../components/pictures";
import { branchEncodedID } from "../../content/catalogue";
import { html, nothing } from "../../platform/markup";
import { openAssignments } from "../../shell/links/pages";
import { branchesOf, type GroupName, groups } from "../../subjects/groups";
import { subjectTile } from "../../subjects/subject-tiles/view";
import { openGroup, openSubject } from "./actions";
import { prepareSubject } from "./loading";
import type { SubjectsState } from "./state";

/** The subjects: on a phone first their headings, else all of them. */
export function startView(state: SubjectsState) {
  const { group, isWide } = state;
  if (group && !isWide) {
    return html`<section id="subjects-container" aria-label=${group}>
      <h1 class="unseen" tabindex="-1">${group}</h1>
      ${subjects(group)}
    </section>`;
  }
  return html`<section id="subjects-container">
    <div class="greeting">${welcome(state)} ${assignments(state)}</div>
    ${
      isWide
        ? groups.map(({ name }) => html`<h2>${name}</h2>${subjects(name)}`)
        : html`<div class="subject-tiles headings">
            ${groups.map(({ name, encodedID }) => subjectTile({ name, encodedID, open: () => openGroup(name) }))}
          </div>`
    }
  </section>`;
}

function subjects(group: GroupName) {
  return html`<div class="subject-tiles">
    ${branchesOf(group).map((branch) => {
      const encodedID = branchEncodedID(branch);
      return subjectTile({
        name: branch.name,
        encodedID,
        open: () => openSubject(encodedID),
        prepare: () => prepareSubject(encodedID),
      });
    })}
  </div>`;
}

function welcome({ member, isNew }: SubjectsState) {
  const { firstName, login } = member ?? {};
  return html`<div class="welcome">
    <div>
      <h1 tabindex="-1">Hello, ${firstName || login}!</h1>
      <p>
        ${isNew ? "Pick a subject, find a concept, and get ten questions right." : "What would you like to practice today?"}
      </p>
    </div>
    <div class="picture" aria-hidden="true">${pictures[isNew ? "tenRight" : "idea"]}</div>
  </div>`;
}

/** Stands there before anybody knows how many there are: what comes later would move what a finger aims at. */
function assignments({ assignments: count }: SubjectsState) {
  return html`<button type="button" class="card to-do" @click=${() => openAssignments()}>
    <span class="badge-icon"><span class="icon icon-assignment"></span></span>
    <b class="grow">My Assignments</b> ${count > 0 ? html`<span class="tag">${count} to do</span>` : nothing}
    <span class="icon icon-next soft"></span>
  </button>`;
}
