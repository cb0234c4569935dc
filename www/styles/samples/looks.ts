/*
 * Draws a set of tiles for each subject group, its own tile first and then those of its branches.
 * A group brings its `encodedID` along, while that of a branch comes from `branchEncodedID`.
 */
import { branchEncodedID } from "../../../src/content/catalogue";
import { html } from "../../../src/platform/markup";
import { branchesOf, groups } from "../../../src/subjects/groups";
import { subjectTile } from "../../../src/subjects/subject-tiles/view";

export const title = "Subjects and their looks";

export const sample = () =>
  groups.map(
    ({ name, encodedID }) =>
      html`<div class="subject-tiles">
        ${subjectTile({ name, encodedID })}
        ${branchesOf(name).map((branch) => subjectTile({ name: branch.name, encodedID: branchEncodedID(branch) }))}
      </div>`,
  );
