import { outcome, payloadOf } from "../../components/outcome";
import type { UnitConcept } from "../../content/topics";
import { html, nothing } from "../../platform/markup";
import { knownConcepts } from "../../subjects/open-subject/state";
import { topicList } from "../../subjects/open-subject/view";
import { loadConcepts, loadUnits, openUnit } from "./actions";
import type { ConceptChoice } from "./state";
import "./concept-choice.css";

/** The units of a card's branch and the concepts of one: side by side, or on a phone one after the other. */
export function conceptChoice(choice: ConceptChoice, isWide: boolean, choose: (encodedID: string) => void) {
  const { pane, topic } = choice;
  return html`<div class="concept-choice ${isWide ? "is-wide" : ""}">
    ${
      isWide || pane === "units"
        ? html`<div class="units">
            ${topicList(choice, { open: openUnit, prepare() {}, repeat: () => void loadUnits() })}
          </div>`
        : nothing
    }
    ${topic && (isWide || pane === "concepts") ? html`<div class="concepts">${conceptsOf(choice, choose)}</div>` : nothing}
  </div>`;
}

function conceptsOf(choice: ConceptChoice, choose: (encodedID: string) => void) {
  const row = ({ name, encodedID }: UnitConcept) =>
    html`<li>
      <button
        type="button"
        class="row select-concept-wrapper ${encodedID === choice.concept ? "js-selected" : ""}"
        aria-current=${encodedID === choice.concept}
        @click=${() => choose(encodedID)}
      >
        <span class="grow" dir="auto">${name}</span>
        <span class="icon icon-next"></span>
      </button>
    </li>`;
  return outcome(choice.concepts, {
    shape: "rows",
    repeat: () => void loadConcepts(),
    show: () =>
      payloadOf(choice.concepts)?.unit.descendants.length
        ? html`<ul class="rows">${knownConcepts(choice).map(row)}</ul>`
        : html`<p class="empty empty-msg">
            Congratulations on finishing all the concepts in this topic. Please choose a concept from another topic.
          </p>`,
  });
}
