/*
 * Draws the one dialog of the dashboard, which serves two purposes: resources for the card in
 * `day.studied`, or the lists from which another concept is chosen. Which of them appears follows
 * from the state alone. A picked concept goes to `changeConcept` with the branch of the choice,
 * and closing goes through `closePanel`.
 */
import { dialog } from "../../../components/dialog";
import { filledBy, html, nothing } from "../../../platform/markup";
import { showRecommended } from "../../../resources/panel";
import { showUnits } from "../../concept-choice/actions";
import { conceptChoice } from "../../concept-choice/view";
import type { SummerState } from "../../state";
import { changeConcept, closePanel, hasPanel } from "./actions";
import type { Card } from "./cards";

/** What can be done for a card without leaving the dashboard: study its concept, or choose another one. */
export function panel(state: SummerState) {
  const { studied } = state.day;
  const { choice, isWide } = state;
  // The way back to the units is needed only where `isWide` is false and the concepts are on show.
  const isOnConcepts = !isWide && choice?.pane === "concepts";
  const back = html`<button type="button" class="js-back-button link-button" @click=${showUnits}>
    <span class="icon icon-back"></span><span class="back-label">Units</span>
  </button>`;
  // A studied card decides the title, even if there is a choice as well.
  const title = studied ? "Recommended Resources" : `Pick a ${choice?.pane === "units" ? "Unit" : "Concept"}`;
  const content = html`<header class="practice-app-modal-header">
      ${isOnConcepts ? back : nothing}
      <h2 class="header-title">${title}</h2>
      <button type="button" class="icon-button js-close-modal" title="Close" aria-label="Close" data-way-back @click=${closePanel}>
        <span class="icon icon-close"></span>
      </button>
    </header>
    <div class="modal-content" data-subject=${studied?.branch ?? choice?.branch ?? nothing}>
      ${studied ? html`<div id="pauseModality" ${filledBy((place) => recommend(place, studied), studied)}></div>` : nothing}
      ${choice ? conceptChoice(choice, isWide, (encodedID) => changeConcept(choice.branch, encodedID)) : nothing}
    </div>`;
  // The content above is built even for a closed panel, so it must cope with both `studied` and
  // `choice` being absent. Only here is it decided whether it gets used.
  const isOpen = hasPanel(state);
  return dialog("davidivedar_modal", isOpen ? "davidivedar_modal" : null, isOpen ? content : nothing, {
    size: "large",
    classes: `summer-panel ${choice ? "has-lists" : ""}`,
  });
}

/**
 * Needs a practice with `encodedIDs`, of which the first is used; without the list this throws.
 */
const recommend = (place: HTMLElement, { practice }: Card) =>
  showRecommended(place, {
    encodedID: practice.encodedIDs![0]!,
    instanceID: practice._id,
    scoreLevel: 0,
    isPause: true,
  });
