import { pictures } from "../components/pictures";
import { branchEncodedID, type SubjectBranch } from "../content/catalogue";
import { html } from "../platform/markup";
import { branchesOf, type GroupName, groups } from "../subjects/groups";
import { subjectTile } from "../subjects/subject-tiles/view";
import { open, openGroup, placeOf, prepareSubject } from "./actions";
import { writePlace } from "./address";
import type { BrowseState } from "./state";
import { branchTitle, groupTitle } from "./subjects";

/** The subjects: on a phone first their headings, else all of them. */
export function homeView({ group, isWide }: BrowseState) {
  if (group && !isWide) {
    return html`<section id="subjects-container">
      <h1 tabindex="-1">${groupTitle(group)}</h1>
      ${subjects(group)}
    </section>`;
  }
  return html`<section id="subjects-container">
    <div class="welcome">
      <div>
        <h1 tabindex="-1">What would you like to practice?</h1>
        <p>Pick a subject, find a concept, and get ten questions right.</p>
      </div>
      <div class="picture" aria-hidden="true">${pictures.idea}</div>
    </div>
    ${isWide ? groups.map(({ name }) => html`<h2>${groupTitle(name)}</h2>${subjects(name)}`) : headings()}
  </section>`;
}

const headings = () =>
  html`<div class="subject-tiles headings">
    ${groups.map(({ name, encodedID }) =>
      subjectTile({ name: groupTitle(name), encodedID, open: () => openGroup(name) }),
    )}
  </div>`;

function subjects(group: GroupName) {
  const tile = (branch: SubjectBranch) => {
    const encodedID = branchEncodedID(branch);
    const place = placeOf(branch);
    return subjectTile({
      name: branchTitle(branch),
      encodedID,
      address: writePlace(place),
      open: () => open(place),
      prepare: () => prepareSubject(encodedID),
    });
  };
  return html`<div class="subject-tiles">${branchesOf(group).map(tile)}</div>`;
}
