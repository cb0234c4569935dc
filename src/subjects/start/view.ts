import type { SubjectBranch } from "../../content/catalogue";
import { html } from "../../platform/markup";
import { branchesOf, type GroupName, groups } from "../groups";
import { type SubjectTile, subjectTile } from "../subject-tiles/view";
import "./start.css";

interface Welcome {
  title: unknown;
  text: string;
  picture: unknown;
}

/** Greets whoever begins to choose. */
export const welcome = ({ title, text, picture }: Welcome) =>
  html`<div class="welcome">
    <div>
      <h1 tabindex="-1">${title}</h1>
      <p>${text}</p>
    </div>
    <div class="picture" aria-hidden="true">${picture}</div>
  </div>`;

type TileOf = (branch: SubjectBranch) => SubjectTile;

export const subjectsIn = (group: GroupName, tileOf: TileOf) =>
  html`<div class="subject-tiles">${branchesOf(group).map((branch) => subjectTile(tileOf(branch)))}</div>`;

interface Choice {
  isWide: boolean;
  tileOf: TileOf;
  openGroup(group: GroupName): void;
  /** The page's own names for the groups. */
  titleOf?(group: GroupName): string;
}

/** Where there is room, all subjects under their headings; on a phone the headings alone, which lead on to them. */
export function allSubjects({ isWide, tileOf, openGroup, titleOf = (group) => group }: Choice) {
  if (isWide) return groups.map(({ name }) => html`<h2>${titleOf(name)}</h2>${subjectsIn(name, tileOf)}`);
  return html`<div class="subject-tiles headings">
    ${groups.map(({ name, encodedID }) =>
      subjectTile({ name: titleOf(name), encodedID, open: () => openGroup(name) }),
    )}
  </div>`;
}
