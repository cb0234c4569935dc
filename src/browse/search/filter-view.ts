import { branchEncodedID, type SubjectBranch } from "../../content/catalogue";
import { html, nothing } from "../../platform/markup";
import { branchesOf, groups } from "../../subjects/groups";
import { groupTitle } from "../subjects";
import { applySubjects, clearTicks, tick, toggleGroup } from "./actions";
import type { Search } from "./state";

/** The subjects to which a search can be narrowed. On a phone, they count once they are applied. */
export function filterPanel({ ticked, opened }: Search, isAtOnce: boolean) {
  const box = (branch: SubjectBranch) => {
    const encodedID = branchEncodedID(branch);
    return html`<label class="choice">
      <input
        type="checkbox"
        .checked=${ticked.includes(encodedID)}
        @change=${({ target }: Event) => tick(encodedID, (target as HTMLInputElement).checked)}
      />
      ${branch.name}
    </label>`;
  };
  return html`<section class="filters card">
    <div class="heading">
      ${isAtOnce ? html`<h2>Filters</h2>` : html`<h1 tabindex="-1">Filters</h1>`}
      <button type="button" class="link-button" ?disabled=${ticked.length === 0} @click=${clearTicks}>
        clear all
      </button>
    </div>
    ${groups.map(
      ({ name }) =>
        html`<fieldset>
          <button type="button" aria-expanded=${opened.includes(name)} @click=${() => toggleGroup(name)}>
            ${groupTitle(name)} <span class="icon icon-next"></span>
          </button>
          ${opened.includes(name) ? branchesOf(name).map(box) : nothing}
        </fieldset>`,
    )}
    ${
      isAtOnce
        ? nothing
        : html`<div class="apply">
            <button type="button" class="button wide" @click=${applySubjects}>Apply</button>
          </div>`
    }
  </section>`;
}
