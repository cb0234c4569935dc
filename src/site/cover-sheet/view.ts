import { authored, html, nothing } from "../../platform/markup";
import { standardSetOf, standardsPanel } from "../../resources/standards/view";
import { type CountedGroup, rowsOf, totalOf } from "./groups";
import type { SheetState } from "./state";

export interface SheetActions {
  close(): void;
  openGroup(name: string): void;
  complete(): void;
  loadAgain(): void;
  showAll(): void;
  openStandards(): void;
}

export function coverSheet(state: SheetState, actions: SheetActions) {
  const { phase, title, request, hasClose, isPageView } = state;
  const isWaiting = phase === "loading" || phase === "leaving";
  const showsGroups = phase === "resources" || (phase === "leaving" && state.showsAll);
  const leadsBack = !isPageView || request.ep !== "";
  const canClose = leadsBack && (hasClose || phase === "nothing" || phase === "lost");
  return html`<div class="sheet-head">
      <h2 class="concept-title" dir="auto">${title}</h2>
      ${
        canClose
          ? html`<button
              type="button"
              class="close-coversheet js-close-coversheet"
              title="Close"
              aria-label="Close"
              data-way-back
              @click=${actions.close}
            ></button>`
          : nothing
      }
    </div>
    ${isWaiting ? html`<p class="sheet-wait" role="status"><span class="loader"></span> Loading...</p>` : nothing}
    <div class="practice-question-wrapper"></div>
    ${
      phase === "leaving" && state.groups.length > 0 && !state.showsAll
        ? html`<button type="button" class="link-button showAllModalities" @click=${actions.showAll}>
            See more modalities
          </button>`
        : nothing
    }
    ${phase === "nothing" ? html`<p>There are no modalities for this concept.</p>` : nothing}
    ${
      phase === "lost"
        ? html`<p role="alert">This can't be loaded at the moment.</p>
            <button type="button" class="load-again" @click=${actions.loadAgain}>Try again</button>`
        : nothing
    }
    ${showsGroups ? resourceList(state, actions) : nothing}
    ${phase === "resources" ? studyPanel(state, actions) : nothing}
    ${
      showsGroups && state.standards.length > 0
        ? html`<div class="standards-container">
            ${standardsPanel(standardSetOf(request.encodedId), state.standards, actions.openStandards)}
          </div>`
        : nothing
    }`;
}

function resourceList({ groups, request }: SheetState, { openGroup }: SheetActions) {
  const isLaunched = request.context !== "";
  const total = totalOf(groups, isLaunched);
  return html`<p class="sheet-subtitle"><b>Study</b> // Learn or refresh your memory.</p>
    <ul class="modality-types-wrapper">
      ${rowsOf(groups).map((row) => html`<li>${row.map((group) => entry(group, isLaunched, openGroup))}</li>`)}
      ${
        total > 0
          ? html`<li>
              <button type="button" class="modalityType see-all" data-modalityClassName="all" @click=${() => openGroup("all")}>
                See all (${total})
              </button>
            </li>`
          : nothing
      }
    </ul>`;
}

function entry(
  { name, icon, label, count }: CountedGroup,
  isLaunched: boolean,
  openGroup: (name: string) => void,
) {
  const isHidden = isLaunched && name === "assessment";
  return html`<button
    type="button"
    class="modalityType ${isHidden ? "hide-important" : ""}"
    data-modalityClassName=${name}
    ?hidden=${isHidden}
    @click=${() => openGroup(name)}
  >
    <i class=${icon}></i> <span>${authored(label)} (${count})</span>
  </button>`;
}

function studyPanel({ study, request, hasAssign }: SheetState, { complete }: SheetActions) {
  const isCompleted = study === "completed";
  return html`<div class="study-complete">
    ${
      hasAssign
        ? html`<button
            type="button"
            class="coversheet-assign-button"
            data-encodedid=${request.encodedId}
            data-handle=${request.handle}
          >
            Assign
          </button>`
        : nothing
    }
    ${
      request.context
        ? nothing
        : html`<p><b>Done studying?</b></p>
            <button
              type="button"
              class="icon-validated ${isCompleted ? "completed" : ""}"
              aria-pressed=${isCompleted}
              aria-busy=${study === "sending"}
              @click=${complete}
            >
              Mark this concept as completed
            </button>
            <p role="alert">${study === "lost" ? "That didn't arrive. Please try again." : ""}</p>`
    }
  </div>`;
}
