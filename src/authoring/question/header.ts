import { html } from "../../platform/markup";
import { savedLabel } from "./saving/label";
import type { BuilderState } from "./state";

/** The concept for which the question is written. */
export function header(state: BuilderState) {
  const { question, encodedID } = state;
  const { concepts, draft } = question;
  const concept = concepts.find((one) => one.encodedID === encodedID) ?? concepts[0];
  return html`<header id="addQuestionHeader">
    <h1>
      <span id="defaultConceptName" dir="auto">${concept?.title}</span>
      <span aria-hidden="true">//</span> <span>${draft ? "Create" : "Edit"}</span>
    </h1>
    ${savedLabel(state)}
  </header>`;
}
