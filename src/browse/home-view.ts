import { pictures } from "../components/pictures";
import { branchEncodedID, type SubjectBranch } from "../content/catalogue";
import { html } from "../platform/markup";
import { allSubjects, subjectsIn, welcome } from "../subjects/start/view";
import type { SubjectTile } from "../subjects/subject-tiles/view";
import { open, openGroup, placeOf } from "./actions";
import { writePlace } from "./address";
import { prepareSubject } from "./follow";
import type { BrowseState } from "./state";
import { branchTitle, groupTitle } from "./subjects";

/** The subjects: on a phone first their headings, else all of them. */
export function homeView({ group, isWide }: BrowseState) {
  if (group && !isWide) {
    return html`<section id="subjects-container">
      <h1 tabindex="-1">${groupTitle(group)}</h1>
      ${subjectsIn(group, tileOf)}
    </section>`;
  }
  return html`<section id="subjects-container">
    ${welcome({
      title: "What would you like to practice?",
      text: "Pick a subject, find a concept, and get ten questions right.",
      picture: pictures.idea,
    })}
    ${allSubjects({ isWide, tileOf, openGroup, titleOf: groupTitle })}
  </section>`;
}

function tileOf(branch: SubjectBranch): SubjectTile {
  const encodedID = branchEncodedID(branch);
  const place = placeOf(branch);
  return {
    name: branchTitle(branch),
    encodedID,
    address: writePlace(place),
    open: () => open(place),
    prepare: () => prepareSubject(encodedID),
  };
}
